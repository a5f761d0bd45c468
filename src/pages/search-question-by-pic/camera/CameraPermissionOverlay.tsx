/*
 * Covers its parent with a heading, a hint, a link to the app's settings on the phone, and the
 * close button. It neither asks for the permission nor notices when it is granted, so whoever
 * shows it also has to remove it.
 */
import { StyleSheet, View } from 'react-native';

import { color } from '@/base/tokens';
import { host } from '@/platform/host';
import { createStyles } from '@/platform/size';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

import { CloseButton } from './CloseButton';

/** Shown while the camera permission is refused or not answered yet. */
export function CameraPermissionOverlay() {
  // The close button is positioned absolutely, so it stays out of the centred column.
  return (
    <View style={styles.overlay}>
      <Text role="heading" variant="headline" color="white">
        拍照搜题结果
      </Text>
      <Text color="onDarkMeta">允许访问即可进入</Text>
      <Tap onPress={() => host.openAppSettings()} style={styles.link}>
        <Text variant="title" color="actLight">
          启动相机访问权限
        </Text>
      </Tap>
      <CloseButton />
    </View>
  );
}

const styles = createStyles({
  overlay: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    backgroundColor: color.toast,
  },
  link: { marginTop: 20, padding: 12 },
});
