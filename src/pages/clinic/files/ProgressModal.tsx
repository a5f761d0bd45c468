import { Animated, StyleSheet, View } from 'react-native';

import { color, motion, radius } from '@/base/tokens';
import { useEased } from '@/platform/motion';
import { AbovePage, useBackKey } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Text } from '@/ui/Text';

interface ProgressModalProps {
  visible: boolean;
  /** From 0 to 100. */
  percent: number;
  title?: string;
  /** Android's back key calls this with false, and then `onDismiss`. */
  setProgressVisible?: (visible: boolean) => void;
  onDismiss?: () => void;
}

/** How far a download or an upload has come, over the whole screen. */
export function ProgressModal(props: ProgressModalProps) {
  return props.visible && <Progress {...props} />;
}

function Progress({ percent, title = '下载', setProgressVisible, onDismiss }: ProgressModalProps) {
  const done = Math.min(100, Math.max(0, percent || 0));
  const opacity = useEased(1, motion.fade, 0);

  useBackKey(() => {
    setProgressVisible?.(false);
    onDismiss?.();
  });

  return (
    <AbovePage>
      <Animated.View style={[styles.screen, { opacity }]}>
        <View style={styles.box}>
          <Text variant="small" color="white" weight="700" style={styles.words}>
            {`${title}${done}%`}
          </Text>
          <View accessible role="progressbar" aria-label={title} aria-valuenow={done} style={styles.track}>
            <View style={[styles.filled, { width: `${done}%` }]} />
          </View>
        </View>
      </Animated.View>
    </AbovePage>
  );
}

const styles = createStyles({
  screen: {
    ...StyleSheet.absoluteFill,
    justifyContent: 'center',
    paddingHorizontal: 24,
    backgroundColor: color.shade,
  },
  // Keeps the words apart from those of the page below.
  box: { gap: 17, padding: 22, borderRadius: radius.card, backgroundColor: color.toast },
  words: { textAlign: 'center', fontVariant: ['tabular-nums'] },
  track: { height: 6, overflow: 'hidden', borderRadius: radius.pill, backgroundColor: color.white },
  filled: { flex: 1, borderRadius: radius.pill, backgroundColor: '#169DFE' },
});
