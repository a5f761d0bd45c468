import { View } from 'react-native';

import { color, radius, space } from '@/base/tokens';
import { open } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

/** In code points, so that an emoji is never cut in two. */
const FIRST_LINE = 22;

/** A circle's latest notice in at most two lines. It leads to all of them. */
export function CircleNoticeBar({ content, topicType }: { content: string; topicType: string }) {
  const characters = Array.from(content);
  const rest = characters.slice(FIRST_LINE).join('');
  const view = (
    <View style={[styles.pill, styles.outlined]}>
      <Text color="ink2" style={styles.pillWords}>
        查看
      </Text>
    </View>
  );

  return (
    <Tap onPress={() => open('/pages/group/noticeList', { circleId: topicType })} style={styles.box}>
      <View style={styles.line}>
        <View style={[styles.pill, styles.red]}>
          <Text color="white" weight="700" style={styles.pillWords}>
            公告
          </Text>
        </View>
        <Words text={characters.slice(0, FIRST_LINE).join('')} />
        {!rest && view}
      </View>
      {!!rest && (
        <View style={styles.line}>
          <Words text={rest} />
          {view}
        </View>
      )}
    </Tap>
  );
}

const Words = ({ text }: { text: string }) => (
  <Text variant="micro" color="ink2" numberOfLines={1} style={styles.words}>
    {text}
  </Text>
);

const styles = createStyles({
  box: {
    gap: 6,
    marginTop: 13.5,
    marginBottom: 4,
    marginHorizontal: 13,
    padding: 9,
    borderRadius: radius.box,
    backgroundColor: color.fill,
  },
  line: { flexDirection: 'row', alignItems: 'center', gap: 7 },
  words: { flex: 1, minWidth: 0 },
  pill: {
    minWidth: 34,
    minHeight: 15,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.pill,
  },
  pillWords: { fontSize: 10, lineHeight: 14 },
  red: { backgroundColor: color.red },
  outlined: { borderWidth: space.hair, borderColor: color.idle },
});
