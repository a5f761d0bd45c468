import { View } from 'react-native';

import { color, radius } from '@/base/tokens';
import { host } from '@/platform/host';
import { createStyles } from '@/platform/size';
import { Button } from '@/ui/Button';
import { Icon } from '@/ui/Icon';
import { Popup } from '@/ui/Popup';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';
import { openStorePage } from '@/utils/storeVersion';

const notices = {
  update: {
    icon: 'rocket-launch-duotone',
    title: '发现新版本',
    text: '更新到最新版本\n用起来更顺畅',
    button: '立即更新',
    act: openStorePage,
  },
  notification: {
    icon: 'bell-ringing-duotone',
    title: '开启消息通知',
    text: '同行的回答、评论和私信\n第一时间告诉你',
    button: '打开通知，实时了解',
    act: () => host.openAppSettings(),
  },
} as const;

const close = () => host.closeModal('NotificationModal');

/** Sends the member to the store or to the phone's settings, and is still there when they come back. */
export default function NotificationModal({ type }: { type?: string }) {
  const notice = type === 'update' ? notices.update : notices.notification;
  return (
    <Popup shade={0.71} takesBackKey={false} style={styles.room}>
      {(leave) => (
        <>
          <View style={styles.card}>
            <Icon name={notice.icon} size={72} />
            <Text role="heading" variant="headline" style={styles.title}>
              {notice.title}
            </Text>
            <Text variant="small" color="ink2" style={styles.text}>
              {notice.text}
            </Text>
            <Button title={notice.button} size={34} onPress={notice.act} style={styles.button} />
          </View>
          <Tap label="关闭" onPress={() => leave(close)} style={styles.close}>
            <Icon name="x-circle" size={24} color="white" />
          </Tap>
        </>
      )}
    </Popup>
  );
}

const styles = createStyles({
  room: { width: 270, padding: 12, paddingTop: 49, paddingBottom: 49, backgroundColor: 'transparent' },
  card: {
    height: 260,
    alignItems: 'center',
    paddingTop: 30,
    paddingBottom: 12,
    borderRadius: radius.card,
    backgroundColor: color.white,
  },
  title: { marginTop: 12, marginBottom: 6 },
  text: { flex: 1, textAlign: 'center' },
  button: { width: 222, height: 33 },
  close: {
    position: 'absolute',
    top: 0,
    right: 0,
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
