/*
 * Draws a panel over the bottom of the picker that asks the member to open up all photos. It keeps
 * no state: the picker decides when it shows, `onClose` reports the dismissal, and the main button
 * goes straight to the app's settings through the host.
 */
import { View } from 'react-native';

import { color, radius, space } from '@/base/tokens';
import { host } from '@/platform/host';
import { useSafeArea } from '@/platform/safeArea';
import { createStyles } from '@/platform/size';
import { Button } from '@/ui/Button';
import { Icon } from '@/ui/Icon';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

export function LimitedPhotosTip({ onClose }: { onClose: () => void }) {
  // The panel is placed absolutely, so the bottom padding of the picker does not move it and it
  // has to add the inset itself. The ground colour thus reaches the screen's edge while the
  // content stays above the inset.
  const { bottom } = useSafeArea();
  return (
    <View style={[styles.ground, { paddingBottom: bottom }]}>
      <View style={styles.panel}>
        <Text role="heading" variant="bar">
          允许访问“所有照片”
        </Text>
        <Text variant="meta" color="meta">
          当前仅可选择部分照片，建议设置为“照片-所有照片”
        </Text>
        <SettingsPicture />
        <Button title="去设置" onPress={host.openAppSettings} style={styles.button} />
      </View>
      <Tap label="关闭提示" onPress={onClose} style={styles.close}>
        <Icon name="x" size={17} color="ink2" />
      </Tap>
    </View>
  );
}

/** The phone's setting as it should look afterwards. */
function SettingsPicture() {
  // Only an illustration, hence hidden from screen readers and without any press handler. Index 1,
  // 所有照片, is the row that gets the tick and the dark text; rows after the first carry the dividing
  // line.
  return (
    <View aria-hidden style={styles.picture}>
      {['选中的照片', '所有照片', '无'].map((choice, at) => (
        <View key={choice} style={[styles.choice, at > 0 && styles.line]}>
          <Text color={at === 1 ? 'ink' : 'meta'}>{choice}</Text>
          {at === 1 && <Icon name="check-bold" size={16} color="act" />}
        </View>
      ))}
    </View>
  );
}

/**
 * The three choices share the picture's height evenly, 138 / 3 = 46 each.
 */
const styles = createStyles({
  ground: { position: 'absolute', left: 0, right: 0, bottom: 0, backgroundColor: color.fill },
  panel: {
    height: 256,
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingTop: 13,
    paddingBottom: 8,
  },
  picture: {
    width: 333,
    height: 138,
    paddingLeft: 16,
    borderRadius: radius.card,
    backgroundColor: color.white,
  },
  choice: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingRight: 16,
  },
  line: { borderTopWidth: space.hair, borderTopColor: color.line },
  close: {
    position: 'absolute',
    top: 0,
    right: 0,
    width: 51,
    height: 51,
    alignItems: 'center',
    justifyContent: 'center',
  },
  button: { width: 289, height: 42 },
});
