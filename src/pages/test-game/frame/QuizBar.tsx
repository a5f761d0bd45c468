/*
 * Draws the top row of the quiz pages: a close icon at the left and, in the middle, whatever the
 * page passes in, such as a text pill or a picture. Closing goes back unless the page gives its
 * own handler, as the answer page does to ask first.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';

import { radius } from '@/base/tokens';
import { BAR_HEIGHT, BarIcon } from '@/components/NavigationBar';
import { PlatformImage } from '@/platform/Image';
import { back } from '@/platform/navigation';
import { useSafeArea } from '@/platform/safeArea';
import { createStyles } from '@/platform/size';
import { Text } from '@/ui/Text';

/** The title row of every quiz page, on the coloured ground. */
export function QuizBar({ onClose = back, children }: { onClose?: () => void; children?: ReactNode }) {
  // The top inset becomes a margin, which keeps the row below the status bar.
  return (
    <View style={[styles.bar, { marginTop: useSafeArea().top }]}>
      <BarIcon label="关闭" icon="x" color="white" onPress={onClose} />
      <View style={styles.middle}>{children}</View>
    </View>
  );
}

export function TitlePill({ title }: { title: string }) {
  return (
    <View style={styles.pill}>
      <Text role="heading" variant="bar" color="white" numberOfLines={1}>
        {title}
      </Text>
    </View>
  );
}

/** A title that the server sends as a picture. */
export function TitlePicture({ src }: { src: string }) {
  // An empty address gives false, which React draws as nothing, so no image is requested before
  // the address is known.
  return !!src && <PlatformImage src={src} fit="contain" style={styles.picture} />;
}

/**
 * The right padding offsets the close icon at the left, to keep the middle near the bar's centre.
 */
const styles = createStyles({
  bar: { height: BAR_HEIGHT, flexDirection: 'row', alignItems: 'center', paddingRight: BAR_HEIGHT },
  middle: { flex: 1, alignItems: 'center' },
  pill: {
    maxWidth: '100%',
    paddingVertical: 4,
    paddingHorizontal: 16,
    borderRadius: radius.pill,
    backgroundColor: 'rgba(255,255,255,0.18)',
  },
  picture: { width: 200, height: 32 },
});
