import { View } from 'react-native';

import { color, radius } from '@/base/tokens';
import { screenFrame } from '@/components/HostedScreen';
import { host } from '@/platform/host';
import { createStyles } from '@/platform/size';
import { Button } from '@/ui/Button';
import { Icon } from '@/ui/Icon';
import { CloseIcon } from '@/ui/Overlay/CloseIcon';
import { Popup } from '@/ui/Popup';
import { Text } from '@/ui/Text';

const close = () => host.closeModal('StudyModel');

function goHome() {
  screenFrame('StudyModel').reply('switchTab', { page: '/pages/tabbar/home' });
  close();
}

/** An invitation to the home tab. Only the host shows it, and the host acts on its reply. */
export default function StudyModel() {
  return (
    <Popup takesBackKey={false} style={styles.room}>
      {(leave) => (
        <>
          <View style={styles.picture}>
            <Icon name="book-open-text-duotone" size={72} />
            <Text role="heading" variant="headline" style={styles.title}>
              和同行一起学
            </Text>
            <Text variant="small" color="ink2">
              首页有新的病例、问答和经验
            </Text>
            <CloseIcon onPress={() => leave(close)} />
          </View>
          <Button title="去首页" onPress={() => leave(goHome)} style={styles.button} />
        </>
      )}
    </Popup>
  );
}

const styles = createStyles({
  room: { width: 290, padding: 0, paddingTop: 0, backgroundColor: 'transparent' },
  picture: {
    height: 222.5,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.dialog,
    backgroundColor: color.white,
  },
  title: { marginTop: 12, marginBottom: 4 },
  button: { width: 155, height: 40, marginTop: 31.5, alignSelf: 'center', backgroundColor: color.actLight },
});
