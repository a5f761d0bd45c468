/*
 * Asks whether to go to the phone's settings, in a popup that the host shows as a modal.
 * Cancelling, or a tap on the shade, ends in `close`, which tells the host to take the modal down.
 */
import { View } from 'react-native';

import { host } from '@/platform/host';
import { createStyles } from '@/platform/size';
import { Button } from '@/ui/Button';
import { Popup } from '@/ui/Popup';
import { Text } from '@/ui/Text';

const close = () => host.closeModal('AlbumSettingsModal');

/** Access to `title` has been denied; only the phone's settings can give it now. */
export default function AlbumSettingsModal({ title = '相册' }: { title?: string }) {
  // The settings button only opens the settings and does not call `close`, unlike the cancel
  // button, which passes it to `leave`.
  return (
    <Popup shade={0.65} shadeCloses takesBackKey={false} onClose={close} style={styles.card}>
      {(leave) => (
        <>
          <Text variant="small" style={styles.text}>
            {`未获得${title}权限，是否去设置中\n开启${title}权限？`}
          </Text>
          <View style={styles.buttons}>
            <Button title="取消" kind="quiet" size={32} onPress={() => leave(close)} style={styles.button} />
            <Button title="去设置" size={32} onPress={host.openAppSettings} style={styles.button} />
          </View>
        </>
      )}
    </Popup>
  );
}

/**
 * Both buttons and their gap take 2 × 94 + 19 = 207 of the card's 255.
 */
const styles = createStyles({
  card: { width: 255, height: 144, alignItems: 'center', justifyContent: 'space-between', paddingTop: 28 },
  text: { lineHeight: 22, textAlign: 'center' },
  buttons: { flexDirection: 'row', gap: 19 },
  button: { width: 94, height: 31 },
});
