/*
 * Draws the actions offered for a long video: a row of tools with their counts, and the tools that
 * a bottom bar adds for a knowledge video. Both take the post and the callbacks from their parent
 * and send collecting and sharing through the same two helpers, so a tap has the same effect in
 * either place. Nothing here changes the post itself; a press hands it on to a toggle, to the host
 * or to the parent.
 */
import { View } from 'react-native';

import { settings } from '@/base/settings';
import { color, radius } from '@/base/tokens';
import { AuthButton } from '@/components/AuthButton';
import type { Post } from '@/models/Post';
import { host } from '@/platform/host';
import { pageAddress } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Text } from '@/ui/Text';
import { togglePostCollect, togglePostLike } from '@/utils/posts/postActions';

import { CollectTool, LikeTool, RewardButton, Tool } from '../detail/DetailBar';

const collect = (post: Post) => togglePostCollect(post, { toasts: true });

/**
 * The card's title is the post's content, or its title when the content is empty. The link depends
 * on `isCourse` and the picture on `isExperience`, so a course that is no experience opens as
 * `longVideo` but carries the `post` picture.
 */
const share = ({ id, content, title, isCourse, isExperience }: Post) =>
  host.wechatShareMiniApp({
    title: content || title,
    path: pageAddress('/pages/tabbar/home', { type: isCourse ? 'longVideo' : 'post', id }),
    thumbImageUrl: settings.shareThumbnails[isExperience ? 'experience' : 'post'],
  });

interface ToolsProps {
  post: Post;
  onComments: () => void;
  /**
   * Without it `ToolRow` leaves out 赞赏; `KnowledgeTools` demands it through `Required`.
   */
  onReward?: () => void;
}

/** The row under the title. Its counts are texts, so that they are not cut at "999+". */
export function ToolRow({ post, onComments, onReward }: ToolsProps) {
  return (
    <View style={styles.row}>
      <LikeTool
        isOn={post.isLike}
        count={`${post.likeCount}`}
        onPress={() => togglePostLike(post, { storesReward: true })}
      />
      <Tool label="评论" icon="chat-circle" count={`${post.commentCount}`} onPress={onComments} />
      <CollectTool isOn={post.isCollect} count={`${post.collectCount}`} onPress={() => collect(post)} />
      <Tool label="分享" icon="share-fat" count={`${post.shareCount}`} onPress={() => share(post)} />
      {onReward && (
        <Tool label="赞赏" icon="hand-heart" count={`${post.admireCount}`} onPress={onReward}>
          <View aria-hidden style={styles.bubble}>
            <Text color="goldText" weight="500" style={styles.bubbleWord}>
              赏
            </Text>
          </View>
        </Tool>
      )}
    </View>
  );
}

/** What the bottom bar adds for a knowledge video. A recommended one offers the reward instead of its comments. */
export function KnowledgeTools({ post, onComments, onReward }: Required<ToolsProps>) {
  // `isGoodDaka` decides between the comments and the reward, so exactly one of them appears
  // beside collecting and sharing.
  return (
    <>
      {!post.isGoodDaka && (
        <Tool label="评论" icon="chat-circle" onPress={onComments}>
          <AuthButton />
        </Tool>
      )}
      <CollectTool isOn={post.isCollect} onPress={() => collect(post)}>
        <AuthButton />
      </CollectTool>
      <Tool label="分享" icon="share-fat" onPress={() => share(post)}>
        <AuthButton />
      </Tool>
      {post.isGoodDaka && (
        <View style={styles.reward}>
          <RewardButton onPress={onReward} />
          <AuthButton />
        </View>
      )}
    </>
  );
}

/**
 * The bubble is positioned absolutely, so it takes no room in the row and may reach 8 beyond the
 * right edge of its parent.
 */
const styles = createStyles({
  row: { flexDirection: 'row', justifyContent: 'space-around', marginVertical: 8 },
  bubble: {
    position: 'absolute',
    top: -2,
    right: -8,
    paddingHorizontal: 4,
    borderRadius: radius.box,
    borderBottomLeftRadius: 1,
    backgroundColor: color.goldTint,
  },
  bubbleWord: { fontSize: 10, lineHeight: 15 },
  reward: { justifyContent: 'center', marginLeft: 4 },
});
