import { color, space } from '@/base/tokens';
import { host } from '@/platform/host';
import { createStyles } from '@/platform/size';
import { Popup } from '@/ui/Popup';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

function relaunch() {
  host.closeModal('NewRNVersionModal');
  host.relaunch();
}

/** Restarts the layer into the version that the host has fetched. It offers no other way out. */
export default function NewRNVersionModal() {
  return (
    <Popup takesBackKey={false} style={styles.card}>
      {(leave) => (
        <>
          <Text style={styles.text}>刷新一下为您提供新的版本~</Text>
          <Tap feedback="ground" onPress={() => leave(relaunch)} style={styles.button}>
            <Text weight="600" color="tealText">
              确定刷新
            </Text>
          </Tap>
        </>
      )}
    </Popup>
  );
}

const styles = createStyles({
  card: { width: 243, padding: 0, paddingTop: 0 },
  text: { margin: 25, fontSize: 14, textAlign: 'center' },
  button: {
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderTopWidth: space.hair,
    borderTopColor: color.barLine,
  },
});
