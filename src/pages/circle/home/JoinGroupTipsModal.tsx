import { View } from 'react-native';

import { color, radius } from '@/base/tokens';
import { createStyles } from '@/platform/size';
import { Button } from '@/ui/Button';
import { Icon, type IconName } from '@/ui/Icon';
import { Popup } from '@/ui/Popup';
import { Text } from '@/ui/Text';

const TIPS: { icon: IconName; words: string }[] = [
  { icon: 'chat-text-duotone', words: '每天发一条动态，就是一次打卡' },
  { icon: 'lightbulb-duotone', words: '有问题就问，有经验就分享' },
  { icon: 'bell-ringing-duotone', words: '留意小组公告，不错过活动' },
];

/** Welcomes a member who has just joined. Its button is the only way out. */
export function JoinGroupTipsModal({ onPressDone }: { onPressDone: () => void }) {
  return (
    <Popup shade={0.65} style={styles.popup}>
      {(leave) => (
        <>
          <View style={styles.card}>
            <View style={styles.top}>
              <Text role="heading" variant="headline">
                欢迎加入小组
              </Text>
            </View>
            <View style={styles.tips}>
              {TIPS.map(({ icon, words }) => (
                <View key={icon} style={styles.tip}>
                  <Icon name={icon} size={28} />
                  <Text variant="name" color="ink2" weight="400" style={styles.words}>
                    {words}
                  </Text>
                </View>
              ))}
            </View>
          </View>
          <Button title="知道了" kind="teal" onPress={() => leave(onPressDone)} style={styles.button} />
        </>
      )}
    </Popup>
  );
}

const styles = createStyles({
  popup: { width: 290.5, padding: 0, alignItems: 'center', backgroundColor: 'transparent' },
  card: {
    width: 290.5,
    height: 255.5,
    overflow: 'hidden',
    borderRadius: radius.dialog,
    backgroundColor: color.white,
  },
  top: { height: 76, alignItems: 'center', justifyContent: 'center', backgroundColor: color.tealPale },
  tips: { flex: 1, justifyContent: 'space-evenly', paddingHorizontal: 24 },
  tip: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  words: { flex: 1 },
  button: { width: 155, height: 40, marginTop: 31.5 },
});
