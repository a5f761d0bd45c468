/*
 * Draws the two rows below a feed video: the author with the like, comment and share buttons, and
 * the group link with the collect button and the menu. Nothing is stored here. Apart from the
 * signed-in user, all that is shown comes from the post passed in, and taps hand that post to the
 * shared post actions, so a row changes when its parent passes a new copy.
 */
import { View } from 'react-native';

import { color, type ColorName, radius, space } from '@/base/tokens';
import { LikeButton } from '@/components/PostItem/LikeButton';
import type { Post } from '@/models/Post';
import { useCurrentUser } from '@/models/User';
import { actionSheet } from '@/platform/dialogs';
import { host } from '@/platform/host';
import { openServerPage } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Avatar } from '@/ui/Avatar';
import { Icon, type IconName } from '@/ui/Icon';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';
import {
  saveVideo,
  soleVideo,
  toggleAuthorFollow,
  togglePostCollect,
  togglePostLike,
} from '@/utils/posts/postActions';

/**
 * Shared by the like button and `Action`, so that the icons of both rows match.
 */
const ICON_SIZE = 22;

/** The path is a page of the mini-program, not of this app. */
const share = ({ id, content, medias }: Post) =>
  host.wechatShareMiniApp({
    title: content,
    thumbImageUrl: medias[0]?.thumbUrl ?? '',
    path: `pages/post/video-list?postId=${encodeURIComponent(id)}`,
  });

/**
 * The sheet opens even when `soleVideo` finds nothing, and then has no entry to choose. The video
 * travels inside its entry, so the chosen entry already holds what is to be saved and needs no
 * second check after the wait.
 */
async function openMenu(post: Post) {
  const video = soleVideo(post);
  const chosen = await actionSheet(video ? [{ label: '保存视频', video }] : []);
  if (chosen) await saveVideo(chosen.video, { asMp4: true });
}

export function AuthorLine({ post, onComments }: { post: Post; onComments: () => void }) {
  const { user } = post;
  // Without a signed-in user the left side is undefined and matches no author's id, so the follow
  // badge can show.
  const isOwn = useCurrentUser()?.id === post.userId;
  return (
    <View style={[styles.row, styles.authorLine]}>
      <View>
        <Avatar src={user.avatarUrl} size={34} />
        {!isOwn && !user.isFollow && (
          <Tap
            label="关注"
            hitSlop={13}
            onPress={() => toggleAuthorFollow(post, { asksForPush: false, toasts: true })}
            style={styles.follow}
          >
            <Icon name="plus-bold" size={10} color="white" />
          </Tap>
        )}
      </View>
      <Text variant="name" color="white" weight="600" numberOfLines={1} style={styles.name}>
        {user.nickName}
      </Text>
      <LikeButton
        onDark
        isLike={post.isLike}
        words={post.likeCount}
        iconSize={ICON_SIZE}
        onPress={() => togglePostLike(post)}
        style={styles.action}
      />
      <Action label="评论" icon="chat-circle" words={post.commentCount} onPress={onComments} />
      <Action label="分享" icon="share-fat" words={post.shareCount} onPress={() => share(post)} />
    </View>
  );
}

/**
 * The collect button has visible words and so passes no label. The uncollected state names no tint
 * and gets the white default of `Action`.
 */
const collected = { icon: 'star-fill', tint: 'star', words: '已收藏' } as const;
const uncollected = { icon: 'star', words: '收藏' } as const;

/**
 * The group link is left out when `dakaName` is empty, but the view around it stays: it takes up
 * the free width and so keeps the two actions at the right edge.
 */
export function Foot({ post }: { post: Post }) {
  const { dakaName, userCount, page } = post.dakaInfo;
  return (
    <View style={styles.row}>
      <View style={styles.start}>
        {dakaName !== '' && (
          <Tap role="link" onPress={() => openServerPage(page)} style={styles.group}>
            <Icon name="users-fill" size={16} color="teal" />
            <Text variant="small" color="white" numberOfLines={1} style={styles.groupName}>
              {dakaName}
            </Text>
            <Text variant="meta" color="onDark" style={styles.members}>{`${userCount}人已加入`}</Text>
            <Icon name="caret-right" size={11} color="onDark" />
          </Tap>
        )}
      </View>
      <Action {...(post.isCollect ? collected : uncollected)} onPress={() => togglePostCollect(post)} />
      <Action label="更多" icon="dots-three-bold" onPress={() => openMenu(post)} />
    </View>
  );
}

interface ActionProps {
  icon: IconName;
  tint?: ColorName;
  label?: string;
  /**
   * Left out when undefined; a count of 0 is still drawn.
   */
  words?: string | number;
  onPress: () => void;
}

/**
 * The press is wrapped so that `onPress` gets none of the arguments that `Tap` may pass.
 */
function Action({ icon, tint = 'white', label, words, onPress }: ActionProps) {
  return (
    <Tap label={label} onPress={() => onPress()} style={styles.action}>
      <Icon name={icon} size={ICON_SIZE} color={tint} />
      {words !== undefined && (
        <Text variant="small" color="white" style={styles.words}>
          {words}
        </Text>
      )}
    </Tap>
  );
}

/**
 * The row's right padding is smaller by this much, because the last action brings the same padding
 * itself. With a gutter of 16 that would be 9 + 7, which puts the content's edge back on the
 * gutter.
 */
const ACTION_PADDING = 7;
const inLine = { flexDirection: 'row', alignItems: 'center' } as const;

/**
 * The follow badge is centred on the lower edge of the 34 wide avatar: (34 - 19) / 2 = 7.5 from
 * the left, and half its height, 9.5, below the bottom. Its hit slop of 13 on each side makes the
 * 19 wide badge 45 wide to the finger. `tabular-nums` keeps a count from shifting its neighbours
 * as its digits change.
 */
const styles = createStyles({
  row: { ...inLine, height: 48, paddingLeft: space.gutter, paddingRight: space.gutter - ACTION_PADDING },
  authorLine: { height: 62 },
  follow: {
    position: 'absolute',
    bottom: -9.5,
    left: 7.5,
    width: 19,
    height: 19,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1.5,
    borderColor: color.white,
    borderRadius: radius.pill,
    backgroundColor: color.act,
  },
  name: { flex: 1, minWidth: 0, marginLeft: 12 },
  start: { flex: 1, minWidth: 0, alignItems: 'flex-start' },
  group: { ...inLine, height: 44, maxWidth: '100%', gap: 6 },
  groupName: { flexShrink: 1 },
  members: { flexShrink: 0 },
  action: {
    ...inLine,
    minWidth: 44,
    height: 44,
    justifyContent: 'flex-end',
    gap: 5,
    paddingHorizontal: ACTION_PADDING,
  },
  words: { fontVariant: ['tabular-nums'] },
});
