/*
 * Builds the author's row of a post: the caption, then the controls that the options and the
 * viewer call for. A question on its own page can have a group chip, other posts there a follow
 * button, and the collect toggle and menus come last. Following passes through `follow`, which may
 * turn the tap into an event for the page instead of a request.
 */
import { shortened } from '@/base/shortened';
import { AuthorRow } from '@/components/AuthorRow';
import type { Post } from '@/models/Post';
import { notProfession } from '@/models/postEvents';
import { useCurrentUser, User } from '@/models/User';
import { openServerPage } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Chip } from '@/ui/Chip';
import { Icon } from '@/ui/Icon';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';
import { openMember } from '@/utils/links/openMember';
import { toggleAuthorFollow, togglePostCollect } from '@/utils/posts/postActions';

import type { HeaderOptions } from '../options';
import { actionLine } from './actionLine';
import { FollowButton } from './FollowButton';
import { PostMenus } from './PostMenus';

/**
 * A title of nine characters shows eight and '...'.
 */
const LONGEST_GROUP_TITLE = 8;

/**
 * Compares with `false`, so a missing user is not taken for one without a profession and goes on
 * to `toggleAuthorFollow`. The user is read at the tap, not at the last render.
 */
function follow(post: Post) {
  if (User.currentUser?.hasProfession === false) notProfession.tell();
  else void toggleAuthorFollow(post);
}

/** Who wrote the post and what kind it is, with the controls that act on it or its author. */
export function PostHeader(props: HeaderOptions & { post: Post }) {
  const { post, inDetails, inQuestion, inPerson = false, circleTagData, isShowCollected } = props;
  // Needed to keep the follow button off one's own posts, and handed on to the menus.
  const viewer = useCurrentUser();
  const author = post.user;
  // `inDetails` may be undefined, and `!!` makes this a real boolean. It governs the group chip,
  // and together with `inQuestion` the one-line form, which also drops the check-in from the
  // caption.
  const isOpenQuestion = !!inDetails && post.isQuestion;
  // A question that is quoted above its answer has its author on one line.
  const isQuoted = isOpenQuestion && !inQuestion;

  return (
    <AuthorRow
      author={author}
      caption={actionLine(post, { withTime: inPerson, withCheckIn: !isQuoted })}
      oneLine={isQuoted}
      onOpenAuthor={() => openMember(post.userId)}
      style={inDetails && styles.inDetails}
    >
      {isOpenQuestion && !!circleTagData?.title && (
        <Chip
          title={shortened(circleTagData.title, LONGEST_GROUP_TITLE)}
          chosen
          icon="users-fill"
          end="arrow"
          onPress={() => openServerPage(circleTagData.page)}
        />
      )}
      {inDetails && !post.isQuestion && author.id !== '' && author.id !== viewer?.id && (
        <FollowButton isFollow={author.isFollow} onPress={() => follow(post)} />
      )}
      {isShowCollected && <CollectToggle post={post} />}
      <PostMenus {...props} viewer={viewer} />
    </AuthorRow>
  );
}

/**
 * Reads `isCollect` from the post and keeps no state of its own, so icon, colour and word change
 * together.
 */
function CollectToggle({ post }: { post: Post }) {
  const { isCollect } = post;
  return (
    <Tap hitSlop={12} onPress={() => togglePostCollect(post)} style={styles.collect}>
      <Icon name={isCollect ? 'star-fill' : 'star'} size={16} color={isCollect ? 'star' : 'meta'} />
      <Text variant="meta" color="meta">
        {isCollect ? '已收藏' : '收藏'}
      </Text>
    </Tap>
  );
}

const styles = createStyles({
  inDetails: { marginTop: 8 },
  collect: { flexDirection: 'row', alignItems: 'center', gap: 3, marginLeft: 8 },
});
