import { type StyleProp, View, type ViewStyle } from 'react-native';

import { color, radius, shadow } from '@/base/tokens';
import type { Post } from '@/models/Post';
import { createStyles } from '@/platform/size';
import { AuthBadge } from '@/ui/AuthBadge';
import { Picture } from '@/ui/Picture';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';
import { openPostOfTile } from '@/utils/posts/openPost';
import { togglePostLike } from '@/utils/posts/postActions';

import { LikeButton } from './LikeButton';
import { PlayMark } from './media/PlayMark';

interface PostCardProps {
  post: Post;
  /** The days stand on light blue. */
  inHome?: boolean;
  isHideDay?: boolean;
  /** Called after a like that earned a check-in reward. */
  onShowRedModel?: () => void;
  /** The caption is the title, of any kind of post, and a question has one too. */
  showsTitle?: boolean;
  /** Opens another page than a tile usually does. */
  onOpen?: (post: Post) => void;
  style?: StyleProp<ViewStyle>;
}

const AVATAR = 21.5;
const CORNERS = 3;

/** A post as a tile of fixed size, for grids of two columns. */
export function PostCard(props: PostCardProps) {
  const { post, inHome, isHideDay, onShowRedModel, showsTitle, onOpen = openPostOfTile, style } = props;
  const openPage = () => onOpen(post);
  if (post.isQuestion) {
    return (
      <Tap feedback="none" onPress={openPage} style={[styles.tile, style]} label={post.title}>
        <Picture src={post.listCover.url} style={styles.question} />
        {showsTitle && (
          <Text variant="name" numberOfLines={2} style={styles.questionTitle}>
            {post.title}
          </Text>
        )}
      </Tap>
    );
  }

  const { user, medias, dakaInfo } = post;
  const [first] = medias;
  return (
    <Tap
      feedback="none"
      onPress={openPage}
      style={[styles.tile, style]}
      role="link"
      accessible={false}
      testID="post-tile"
    >
      <View style={styles.cover}>
        {first && <Picture src={first.thumbUrl || first.url} style={styles.filling} />}
        {first?.isVideo && <PlayMark size={55} />}
        <View style={styles.strip} />
        {dakaInfo.days > 0 && !isHideDay && (
          <View style={[styles.days, inHome && styles.daysInHome]}>
            <Text variant="page" color="white" weight="700" style={styles.oblique}>
              {dakaInfo.days}
            </Text>
            <Text variant="micro" color="white" weight="600">
              DAYS
            </Text>
          </View>
        )}
      </View>
      <Text variant="name" numberOfLines={1} style={styles.title}>
        {showsTitle || post.isExperience ? post.title : post.content}
      </Text>
      <View style={styles.bar}>
        <View style={styles.avatarBox}>
          <Picture src={user.avatarUrl} missing={false} style={styles.avatar} />
          <AuthBadge level={user.personal_auth} avatarSize={AVATAR} />
        </View>
        <Text variant="micro" color="meta" numberOfLines={1} style={styles.name}>
          {user.nickName}
        </Text>
        <LikeButton
          isLike={post.isLike}
          words={post.likeCount}
          iconSize={15}
          onPress={() => togglePostLike(post, { storesReward: true, onRewardStored: onShowRedModel })}
          style={styles.like}
        />
      </View>
    </Tap>
  );
}

const styles = createStyles({
  tile: {
    width: 170,
    height: 285.5,
    borderRadius: CORNERS,
    backgroundColor: color.white,
    boxShadow: shadow.card,
  },
  question: { flex: 1, borderRadius: CORNERS },
  questionTitle: { margin: 8 },
  cover: {
    height: 224,
    overflow: 'hidden',
    borderTopLeftRadius: CORNERS,
    borderTopRightRadius: CORNERS,
    backgroundColor: color.ground,
  },
  filling: { flex: 1 },
  strip: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    height: 62.5,
    backgroundColor: 'rgba(0,0,0,0.12)',
  },
  days: {
    position: 'absolute',
    left: 8,
    bottom: 8,
    flexDirection: 'row',
    alignItems: 'baseline',
    gap: 4,
    paddingHorizontal: 8,
    borderRadius: radius.image,
    backgroundColor: 'rgba(255,255,255,0.16)',
  },
  daysInHome: { backgroundColor: color.actLight },
  oblique: { fontStyle: 'italic' },
  title: { marginTop: 7, marginHorizontal: 8 },
  bar: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 6, marginHorizontal: 8 },
  avatarBox: { width: AVATAR, height: AVATAR },
  avatar: { flex: 1, borderRadius: radius.pill },
  name: { maxWidth: 60, flexShrink: 1 },
  like: { alignSelf: 'stretch', marginLeft: 'auto' },
});
