import { View } from 'react-native';

import { space } from '@/base/tokens';
import { AuthButton } from '@/components/AuthButton';
import type { Comment } from '@/models/Comment';
import { createStyles } from '@/platform/size';
import { Hairline } from '@/ui/Divider';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';
import { openMember } from '@/utils/links/openMember';

import { WriterAvatar } from '../thread/Byline';

interface CommentViewProps {
  comment: Comment;
  onReplyComment: (comment: Comment) => void;
}

export function CommentView({ comment, onReplyComment }: CommentViewProps) {
  const { user, parent, content, createTime } = comment;
  return (
    <View testID="comment">
      <Tap
        role="link"
        feedback="none"
        accessible={false}
        onPress={() => onReplyComment(comment)}
        style={styles.row}
      >
        <WriterAvatar user={user} />
        <View style={styles.column}>
          <View style={styles.head}>
            <Tap onPress={() => openMember(user.id)} style={styles.name}>
              <Text variant="small" color="onDark" weight="500" numberOfLines={1}>
                {user.nickName}
              </Text>
            </Tap>
            <Text variant="meta" color="onDarkMeta" style={styles.time}>
              {createTime}
            </Text>
          </View>
          <Text color="white" style={styles.text}>
            {parent ? `回复${parent.user.nickName}：${content}` : content}
          </Text>
        </View>
      </Tap>
      <Hairline dark />
      <AuthButton />
    </View>
  );
}

const styles = createStyles({
  row: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    gap: 10,
    paddingHorizontal: space.gutter,
    paddingVertical: 12,
  },
  column: { flex: 1, minWidth: 0 },
  head: { height: 22, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
  name: { flexShrink: 1 },
  time: { flexShrink: 0, fontVariant: ['tabular-nums'] },
  text: { marginTop: 4, lineHeight: 23 },
});
