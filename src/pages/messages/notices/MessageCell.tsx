import { View } from 'react-native';

import { color, radius, space } from '@/base/tokens';
import type { SystemMessage } from '@/models/SystemMessage';
import { open } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Avatar } from '@/ui/Avatar';
import { Button } from '@/ui/Button';
import { Picture } from '@/ui/Picture';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';
import { toggleMemberFollow } from '@/utils/account/memberFollow';
import { openMember } from '@/utils/links/openMember';
import { casePageOf } from '@/utils/posts/openPost';

const InteractionMessageType = {
  like: '0',
  comment: '1',
  collect: '3',
  follow: '6',
  reply: '7',
  /** The server words these two itself. */
  aboutPost: '8',
  plain: '9',
  mention: '15',
} as const;

const deeds: Record<string, string> = {
  [InteractionMessageType.like]: '赞了你的笔记',
  [InteractionMessageType.comment]: '评论了你的笔记',
  [InteractionMessageType.collect]: '收藏了你的笔记',
  [InteractionMessageType.follow]: '开始关注你了',
  [InteractionMessageType.reply]: '回复了你的评论',
  [InteractionMessageType.mention]: '@了你',
};

function sentenceOf({ type, text, time }: SystemMessage) {
  if (type === InteractionMessageType.plain) return text;
  return `${type === InteractionMessageType.aboutPost ? text : (deeds[type] ?? '')} ${time}`;
}

/** What another member did: a like, a comment, a follow or a red packet. */
export function MessageCell({ message }: { message: SystemMessage }) {
  const { type, user, post } = message;
  const isFollow = type === InteractionMessageType.follow;
  const isAboutPost = !isFollow && type !== InteractionMessageType.plain;
  const [media] = post.medias;

  function openSender() {
    if (!post.isDebunk) openMember(user.id);
  }

  function openPost() {
    if (!isAboutPost || !post.id) return;
    if (post.isIllnessCase) open(casePageOf(post), { id: post.id });
    else open('/pages/post/index', { postId: post.id });
  }

  return (
    <Tap
      role="link"
      accessible={false}
      feedback={isAboutPost ? 'ground' : 'none'}
      onPress={openPost}
      style={styles.cell}
    >
      <Tap label={`${user.nickName}的主页`} onPress={openSender}>
        <Avatar src={user.avatarUrl} size={44} />
      </Tap>
      <View style={styles.content}>
        <View style={styles.words}>
          <Text weight="500" numberOfLines={1} suppressHighlighting onPress={openSender} style={styles.name}>
            {user.nickName}
          </Text>
          <Text variant="small" color="meta">
            {sentenceOf(message)}
          </Text>
        </View>
        {isAboutPost && (
          <Picture src={media?.thumbUrl || media?.url} missing={false} style={styles.thumbnail} />
        )}
        {isFollow && (
          <Button
            kind={user.isFollow ? 'off' : 'outline'}
            size={28}
            title={user.isFollow ? '已关注' : '回粉'}
            onPress={() => toggleMemberFollow(user)}
            style={styles.follow}
          />
        )}
      </View>
    </Tap>
  );
}

const styles = createStyles({
  cell: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingLeft: space.gutter },
  content: {
    flex: 1,
    minWidth: 0,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 12,
    paddingRight: space.gutter,
    borderBottomWidth: space.hair,
    borderBottomColor: color.line,
  },
  words: { flex: 1, minWidth: 0, alignItems: 'flex-start' },
  name: { maxWidth: '100%' },
  thumbnail: { width: 44, height: 44, borderRadius: radius.image },
  follow: { minWidth: 68 },
});
