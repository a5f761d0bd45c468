import { View } from 'react-native';

import { color, radius, space } from '@/base/tokens';
import type { Post } from '@/models/Post';
import { open } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { MoreLink, SectionHeading } from '@/ui/SectionHeading';
import { Tag } from '@/ui/Tag';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

const openInvitations = () => open('/pages/circle/invite-answer', { initPage: 1 });

interface InviteAnswersListProps {
  inviteAnswerList?: readonly Post[];
  title?: string;
  moreFun?: () => void;
}

/** A few questions that wait for an answer. */
export function InviteAnswersList({
  inviteAnswerList = [],
  title = '热门回答',
  moreFun = openInvitations,
}: InviteAnswersListProps) {
  if (inviteAnswerList.length === 0) return null;
  return (
    <View style={styles.box}>
      <SectionHeading small title={title} onMore={moreFun} style={styles.heading}>
        <MoreLink words="发现更多" />
      </SectionHeading>
      {inviteAnswerList.map(({ id, title: question, answerCount }, index) => (
        <Tap key={index} onPress={() => open('/pages/post/user-question', { postId: id })} style={styles.row}>
          <Tag title="问题" />
          <Text variant="small" numberOfLines={1} style={styles.question}>
            {question}
          </Text>
          <Text variant="meta" color={answerCount === 0 ? 'actText' : 'meta'}>
            {answerCount === 0 ? '新问题' : `${answerCount}回答`}
          </Text>
        </Tap>
      ))}
    </View>
  );
}

const styles = createStyles({
  box: {
    marginHorizontal: space.gutter,
    marginTop: 5,
    marginBottom: 4,
    paddingHorizontal: 12,
    paddingTop: 11,
    paddingBottom: 9,
    gap: 5.5,
    borderRadius: radius.box,
    backgroundColor: color.fill,
  },
  heading: { marginBottom: 2 },
  row: { height: 22.5, flexDirection: 'row', alignItems: 'center', gap: 8 },
  question: { flex: 1, minWidth: 0 },
});
