import { shortened } from '@/base/shortened';
import type { Comment } from '@/models/Comment';
import { createStyles } from '@/platform/size';
import { Icon } from '@/ui/Icon';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';
import { openMember } from '@/utils/links/openMember';
import { toggleCommentLike } from '@/utils/posts/postActions';

import { type CellProps, CommentRow, CommentText } from '../thread/CommentRow';
import { Opinion } from '../thread/Opinion';

const LONGEST_NAME = 10;

export function CommentItem(cell: CellProps) {
  const { comment } = cell;
  const like = <Like comment={comment} />;

  if (comment.extend) {
    return (
      <CommentRow {...cell} caption={comment.userMessage} deletable={false} end={like}>
        <Opinion {...cell} />
      </CommentRow>
    );
  }
  return (
    <CommentRow
      {...cell}
      name={shortened(comment.user.nickName, LONGEST_NAME)}
      onPressName={() => openMember(comment.user.id)}
      time={comment.createTimeFormatted}
      end={like}
    >
      <CommentText {...cell} />
    </CommentRow>
  );
}

function Like({ comment }: { comment: Comment }) {
  const { isLiked, likeCount } = comment;
  return (
    <Tap
      label={isLiked ? '取消赞这条评论' : '赞这条评论'}
      hitSlop={{ top: 12, bottom: 12, right: 14 }}
      onPress={() => toggleCommentLike(comment)}
      style={styles.like}
    >
      <Text variant="meta" color={isLiked ? 'actText' : 'meta'} style={styles.count}>
        {likeCount || '赞'}
      </Text>
      <Icon name={isLiked ? 'thumbs-up-fill' : 'thumbs-up'} size={15} color={isLiked ? 'act' : 'meta'} />
    </Tap>
  );
}

const styles = createStyles({
  like: { flexDirection: 'row', alignItems: 'center', gap: 3, paddingLeft: 6 },
  count: { fontVariant: ['tabular-nums'] },
});
