import { View } from 'react-native';

import { color, radius, space } from '@/base/tokens';
import type { Post } from '@/models/Post';
import { createStyles } from '@/platform/size';
import { Icon, type IconName } from '@/ui/Icon';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';
import { togglePostLike } from '@/utils/posts/postActions';

import { onClickShare } from './actions';
import { LikeButton } from './LikeButton';

interface ActionBarProps {
  post: Post;
  onComment: () => void;
  /** Called instead of sending the post's usual card to WeChat. */
  onShare?: (post: Post) => void;
}

/** Like, comment and share. A count of 0 shows its verb. */
export function ActionBar({ post, onComment, onShare = onClickShare }: ActionBarProps) {
  return (
    <View style={styles.bar}>
      <LikeButton
        isLike={post.isLike}
        words={post.likeCount || '点赞'}
        onPress={() => togglePostLike(post)}
        style={styles.end}
      />
      <BarButton verb="评论" icon="chat-circle" count={post.commentCount} onPress={onComment} />
      <BarButton verb="分享" icon="share-fat" count={post.shareCount} onPress={() => onShare(post)} last />
    </View>
  );
}

interface BarButtonProps {
  verb: string;
  icon: IconName;
  count: number;
  onPress: () => void;
  last?: boolean;
}

const SLOP = { left: 14, right: 14 };

function BarButton({ verb, icon, count, onPress, last }: BarButtonProps) {
  return (
    <Tap
      label={verb}
      hitSlop={SLOP}
      onPress={onPress}
      style={[styles.button, last && [styles.end, styles.last]]}
    >
      <Icon name={icon} size={18} color="meta" />
      <Text variant="small" color="meta">
        {count || verb}
      </Text>
    </Tap>
  );
}

/** What a question has instead of the bar. Its pill only looks like a button: the tap is the card's. */
export function QuestionCounts({ question }: { question: Post }) {
  return (
    <View style={styles.counts}>
      <Text variant="small" color="meta">{`${question.answerCount} 回答 · ${question.likeCount} 赞`}</Text>
      <View style={styles.pill}>
        <Text variant="small" color="actText" weight="600">
          去回答
        </Text>
      </View>
    </View>
  );
}

const spread = {
  flexDirection: 'row',
  justifyContent: 'space-between',
  marginHorizontal: space.gutter,
} as const;

const styles = createStyles({
  bar: { ...spread, height: 44 },
  button: { flexDirection: 'row', alignItems: 'center', gap: 5 },
  // Equal ends keep the comment button in the middle, whatever the counts.
  end: { minWidth: 64 },
  last: { justifyContent: 'flex-end' },
  counts: { ...spread, alignItems: 'center', marginVertical: 11 },
  pill: {
    height: 28,
    justifyContent: 'center',
    paddingHorizontal: 13,
    borderRadius: radius.pill,
    backgroundColor: color.actTint,
  },
});
