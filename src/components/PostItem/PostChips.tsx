import { View } from 'react-native';

import { settings } from '@/base/settings';
import { space } from '@/base/tokens';
import type { Post } from '@/models/Post';
import { createStyles, px } from '@/platform/size';
import { Chip } from '@/ui/Chip';

import { onClickActivity, onClickDaka, onClickDebunk, onClickTopic } from './actions';
import type { CardOptions } from './options';

const ROW_GAP = 10;

/** The rows of chips that lead on from a post. */
export function PostChips({ post, options }: { post: Post; options: CardOptions }) {
  const { inDetails, inHomePage, inPerson, inCircle, showDebunk } = options;
  const isNewCase = post.isIllnessCase && post.symptom_char !== '';
  const activity = Number(post.activity_id) !== 0 && <ActivityChip post={post} />;
  return (
    <>
      {inDetails && post.topicList.length > 0 && (
        <View style={styles.row}>
          {activity}
          {post.topicList.map((topic, index) => (
            <Chip key={index} title={topic.title} icon="hash" onPress={() => onClickTopic(topic)} />
          ))}
        </View>
      )}
      {!inDetails && (inHomePage || inPerson) && post.dakaInfo.dakaName !== '' && (
        <View style={[styles.row, isNewCase && post.medias.length === 0 && { marginTop: px(ROW_GAP) - 6 }]}>
          <CheckInChip post={post} />
          {activity}
          {isNewCase && post.department_relation.map(({ name }, index) => <Chip key={index} title={name} />)}
        </View>
      )}
      {inCircle && activity && <View style={styles.row}>{activity}</View>}
      {showDebunk && post.isDebunk && (
        <View style={styles.row}>
          <Chip title="大料-匿名吐槽" icon="mask-happy" end="arrow" onPress={onClickDebunk} />
        </View>
      )}
    </>
  );
}

export function CheckInRow({ post }: { post: Post }) {
  return (
    <View style={styles.row}>
      <CheckInChip post={post} />
    </View>
  );
}

function CheckInChip({ post }: { post: Post }) {
  const title = post.dakaInfo.dakaName || settings.defaultStationName;
  return <Chip title={title} icon="calendar-check" end="arrow" onPress={() => onClickDaka(post)} />;
}

function ActivityChip({ post }: { post: Post }) {
  const title = post.activity_id === '1' ? '晒医学笔记 赢周边奖品' : '新年不疫样 医者过好年';
  return <Chip title={title} icon="gift" onPress={() => onClickActivity(post)} />;
}

const styles = createStyles({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginTop: ROW_GAP, marginHorizontal: space.gutter },
});
