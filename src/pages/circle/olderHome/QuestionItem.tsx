/*
 * Draws one post as a compact row, with title and thumbnail above, and author, counts and menus
 * below. `isExperience` decides the wording, the counts, the excerpt, the line under the row and
 * the page that a tap opens. The thumbnail and the menu buttons take taps of their own, which lead
 * to a picture preview or a sheet instead of that page.
 */
import { View } from 'react-native';

import { color, radius, space } from '@/base/tokens';
import { ImagePreview } from '@/components/ImagePreview';
import { MenuButton } from '@/components/PostItem/header/MenuButton';
import type { Post } from '@/models/Post';
import { useCurrentUser } from '@/models/User';
import { open } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Avatar } from '@/ui/Avatar';
import { Picture } from '@/ui/Picture';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';
import { openAdminSheet } from '@/utils/posts/adminRows';
import { openOwnerSheet, soleVideo } from '@/utils/posts/postActions';

function openPage({ id: postId, isAnswer, isExperience, medias }: Post) {
  // A tap on an answer's row does nothing, although the row is still drawn as a link.
  if (isAnswer) return;
  // An experience goes by its first medium: a video there opens the long-video page, while a
  // picture, or no media at all, opens the ordinary one.
  if (!isExperience) open('/pages/post/user-question', { postId });
  else open(medias[0]?.isVideo ? '/pages/post/long-video' : '/pages/post/index', { postId });
}

/** A question or an experience in compact form. The list draws the line under a question. */
export function QuestionItem({ post }: { post: Post }) {
  const { title, isExperience, user } = post;
  // With 3 likes and 2 comments an experience reads "3 赞 · 2 评论". Other posts name their answers
  // first, and leave the comments out.
  const counts = isExperience
    ? `${post.likeCount} 赞 · ${post.commentCount} 评论`
    : `${post.answerCount} 回答 · ${post.likeCount} 赞`;

  // `accessible={false}` keeps the row from becoming one single element for screen readers, which
  // would hide the thumbnail and the menu buttons inside it.
  return (
    <Tap
      role="link"
      accessible={false}
      feedback="none"
      onPress={() => openPage(post)}
      style={[styles.item, isExperience && styles.ruled]}
    >
      <View style={styles.top}>
        <View style={styles.texts}>
          {!!title && (
            <Text variant="title" numberOfLines={3} style={isExperience && styles.spaced}>
              {title}
            </Text>
          )}
          {isExperience && !!post.contentShort && (
            <Text color="ink2" numberOfLines={2}>
              {post.content}
            </Text>
          )}
        </View>
        <Thumbnail post={post} />
      </View>
      <View style={styles.byline}>
        <Avatar src={user.avatarUrl} size={18} />
        <Text variant="meta" color="meta" numberOfLines={1} style={styles.author}>
          {`${user.nickName} ${isExperience ? '发布了经验' : '的提问'}`}
        </Text>
        <Text variant="meta" color="meta">
          {counts}
        </Text>
        {!isExperience && (
          <Text variant="meta" color="actText" weight="600">
            去回答
          </Text>
        )}
        <Menus post={post} />
      </View>
    </Tap>
  );
}

function Thumbnail({ post }: { post: Post }) {
  const [media] = post.medias;
  // Answers and other kinds of post show no thumbnail, and neither does an empty media list.
  if (!(post.isQuestion || post.isExperience) || !media?.url) return null;
  // Both the row and the preview draw images, so a video is represented by its still picture.
  const address = media.isVideo ? media.thumbUrl : media.url;
  return (
    <Tap label="查看图片" onPress={() => ImagePreview.show({ images: [address], index: 0 })}>
      <Picture src={address} style={styles.thumbnail} />
    </Tap>
  );
}

function Menus({ post }: { post: Post }) {
  const viewer = useCurrentUser();
  if (!viewer) return null;
  // An administrator gets both buttons on anyone's post. An author gets the second on their own,
  // and a stranger gets it only for a post with a `soleVideo`, with `mayDelete` false.
  const mayDelete = viewer.isAdmin || viewer.id === post.userId;
  return (
    <>
      {viewer.isAdmin && <MenuButton label="管理帖子" onPress={() => openAdminSheet('compact', post)} />}
      {(mayDelete || soleVideo(post) !== undefined) && (
        <MenuButton label="更多操作" onPress={() => openOwnerSheet(post, { mayDelete })} />
      )}
    </>
  );
}

const styles = createStyles({
  item: { paddingTop: 14, paddingBottom: 8, paddingHorizontal: space.gutter },
  ruled: { borderBottomWidth: 1, borderBottomColor: color.line },
  top: { flexDirection: 'row', alignItems: 'flex-start', gap: 12 },
  texts: { flex: 1, minWidth: 0 },
  spaced: { marginVertical: 6 },
  thumbnail: { width: 98, height: 66, borderRadius: radius.image },
  byline: { minHeight: 30, flexDirection: 'row', alignItems: 'center', gap: 8, marginTop: 4 },
  author: { flex: 1, minWidth: 0 },
});
