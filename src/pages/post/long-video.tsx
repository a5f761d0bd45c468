import { useRef } from 'react';
import { View } from 'react-native';

import { color, radius } from '@/base/tokens';
import { BAR_HEIGHT, NavigationBar } from '@/components/NavigationBar';
import { useEvent } from '@/platform/events';
import { useQuery } from '@/platform/navigation';
import { useSafeArea } from '@/platform/safeArea';
import { createStyles, px } from '@/platform/size';
import { useLightStatusBar } from '@/platform/statusBar';
import { useOwnProfile } from '@/utils/account/useOwnProfile';
import { useUnderReview } from '@/utils/storeVersion';

import { CommentInput } from './comments/CommentInput';
import { CommentWrapper } from './comments/CommentWrapper';
import { commentNeedsProfession, useCommentBus, writeComment } from './comments/thread/commentBus';
import type { CommentListHandle } from './comments/thread/CommentList';
import { DetailBar } from './detail/DetailBar';
import { postIdOf } from './detail/postIdOf';
import { useCertification } from './detail/useCertification';
import { usePostDetail } from './detail/usePostDetail';
import { useRewardSheet } from './detail/useRewardSheet';
import { KnowledgeTools, ToolRow } from './longVideo/tools';
import { VideoContent } from './longVideo/VideoContent';

export default function LongVideoPage() {
  const postId = postIdOf(useQuery<'/pages/post/long-video'>());
  const { post } = usePostDetail(postId);
  const offersReward = !useUnderReview();
  const [reward, rewardSheet] = useRewardSheet(post);
  const { prompt, cardGuide } = useCertification();
  const bus = useCommentBus();
  const comments = useRef<CommentListHandle>(null);
  const safeArea = useSafeArea();

  useLightStatusBar();
  useEvent(commentNeedsProfession, prompt);
  useOwnProfile({ isWanted: post?.isAudio ?? false, version: post });

  const showComments = () => comments.current?.scrollToComments(px(BAR_HEIGHT));

  return (
    <>
      <NavigationBar barStyle="transparent" backIconImageStyle={styles.backGround} />
      <View style={[styles.statusBar, { height: safeArea.top }]} />
      {post && (
        <>
          <CommentWrapper
            ref={comments}
            pid={post.id}
            eventCenter={bus}
            emptyStyle={post.isAudio ? 'small' : 'big'}
            loadsAtEnd
            header={
              <VideoContent
                post={post}
                tools={
                  <ToolRow
                    post={post}
                    onComments={showComments}
                    onReward={offersReward && !post.isAudio ? reward : undefined}
                  />
                }
              />
            }
          />
          <DetailBar prompt="有爱互动，说点好听的～" onWrite={() => writeComment(bus)}>
            {post.isKnow && <KnowledgeTools post={post} onComments={showComments} onReward={reward} />}
          </DetailBar>
          <CommentInput pid={post.id} eventCenter={bus} />
        </>
      )}
      {rewardSheet}
      {cardGuide}
    </>
  );
}

const styles = createStyles({
  statusBar: { backgroundColor: color.black },
  // The white arrow also floats over the white page: once the video has scrolled away, or when there is none.
  backGround: {
    width: 28,
    height: 28,
    justifyContent: 'center',
    marginLeft: -8,
    paddingLeft: 8,
    borderRadius: radius.pill,
    backgroundColor: color.shade,
  },
});
