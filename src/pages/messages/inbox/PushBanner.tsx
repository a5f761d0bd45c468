import { useState } from 'react';
import { View } from 'react-native';

import { color, space } from '@/base/tokens';
import { host } from '@/platform/host';
import { useShow } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Icon } from '@/ui/Icon';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';
import { NOTIFICATIONS_OFF } from '@/utils/notifications/requestNotification';

/** Shows until the host says that notifications are on. Closed, it is back at the next show. */
export function PushBanner() {
  const [isHidden, setHidden] = useState(false);
  useShow(() =>
    host.getPushPermission().then(
      (permission) => setHidden(permission !== NOTIFICATIONS_OFF && !Number.isNaN(permission)),
      () => {},
    ),
  );

  if (isHidden) return null;
  return (
    <View style={styles.banner}>
      <Text variant="small" color="ink2" numberOfLines={1} style={styles.words}>
        开启消息通知，好消息不错过～
      </Text>
      <Tap onPress={() => host.openAppSettings()} style={styles.control}>
        <Text variant="small" color="actText" weight="600">
          去开启
        </Text>
      </Tap>
      <Tap label="关闭提示" onPress={() => setHidden(true)} style={[styles.control, styles.close]}>
        <Icon name="x" size={16} color="hint" />
      </Tap>
    </View>
  );
}

const styles = createStyles({
  banner: {
    height: 40,
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: space.gutter,
    backgroundColor: color.actTint,
  },
  words: { flex: 1, minWidth: 0 },
  control: { alignSelf: 'stretch', justifyContent: 'center', paddingLeft: 10 },
  close: { paddingRight: space.gutter },
});
