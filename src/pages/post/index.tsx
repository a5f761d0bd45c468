import { useRef, useState } from 'react';
import { View } from 'react-native';

import { settings } from '@/base/settings';
import { shadow, space } from '@/base/tokens';
import { NavigationBar } from '@/components/NavigationBar';
import { EmptyView } from '@/components/PagedList/EmptyView';
import { useEvent } from '@/platform/events';
import { usePage, useQuery } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { useWhen } from '@/platform/useWhen';
import { Button } from '@/ui/Button';
import { useOwnProfile } from '@/utils/account/useOwnProfile';
import { togglePostCollect, togglePostLike } from '@/utils/posts/postActions';
import { useUnderReview } from '@/utils/storeVersion';

import { CommentInput } from './comments/CommentInput';
import { CommentWrapper } from './comments/CommentWrapper';
import {
  type CommentBus,
  commentNeedsProfession,
  useCommentBus,
  writeComment,
} from './comments/thread/commentBus';
import { AdminButton } from './detail/AdminButton';
import { Admirers } from './detail/Admirers';
import { CollectTool, DetailBar, LikeTool } from './detail/DetailBar';
import { postIdOf } from './detail/postIdOf';
import { useAdmirers } from './detail/useAdmirers';
import { useBackAfterDeletion } from './detail/useBackAfterDeletion';
import { useCertification } from './detail/useCertification';
import { usePostDetail } from './detail/usePostDetail';
import { useRewardSheet } from './detail/useRewardSheet';
import { AnswerBar } from './reading/AnswerBar';
import { PostContent } from './reading/PostContent';
import { shareCard } from './reading/shareCard';

const INPUT_AFTER_MS = 500;
const ROOM_FOR_BUTTON = 76;

/** Holds the state that outlasts "查看下一个回答". `OnePost` is remounted for each post, so no late response reaches the next. */
export default function PostPage() {
  const page = usePage();
  const query = useQuery<'/pages/post/index'>();
  const [postId, setPostId] = useState(postIdOf(query, settings.defaultIds.post));
  const offersReward = !useUnderReview();
  const bus = useCommentBus();
  const wantsInput = useRef(query.isComment === '1');

  function openInputOnce() {
    if (wantsInput.current) page.later(INPUT_AFTER_MS, () => bus.showInput.tell());
    wantsInput.current = false;
  }

  return (
    <OnePost
      key={postId}
      postId={postId}
      bus={bus}
      offersReward={offersReward}
      onShown={openInputOnce}
      onNext={setPostId}
    />
  );
}

interface OnePostProps {
  postId: string;
  bus: CommentBus;
  offersReward: boolean;
  onShown: () => void;
  onNext: (answerId: string) => void;
}

function OnePost({ postId, bus, offersReward, onShown, onNext }: OnePostProps) {
  useOwnProfile({ isWanted: postId !== '' });
  const { post, isRefused } = usePostDetail(postId, { showsLoading: true });
  const admirers = useAdmirers(postId);
  const [reward, rewardSheet] = useRewardSheet(post, { onPaid: admirers.reload });
  const { ifCertified, writeAnswer, prompt, cardGuide } = useCertification();
  useEvent(commentNeedsProfession, prompt);
  useBackAfterDeletion(postId);
  useWhen(post !== undefined, onShown);

  const question = post?.question;
  const answered = post?.isAnswer ? question : undefined;

  function showNext(answerId: string) {
    if (!bus.isWriting.get()) onNext(answerId);
  }

  return (
    <>
      <NavigationBar
        title={post?.isExperience ? '经验详情' : '详情'}
        showShare={!isRefused}
        shareOptions={post && shareCard(post)}
        customRightComponent={<AdminButton sheet="post" post={post} />}
      />
      {isRefused && !post && (
        <View style={styles.deleted}>
          <EmptyView title="内容被删除了～" />
        </View>
      )}
      {post && (
        <>
          <View style={styles.body}>
            <CommentWrapper
              pid={postId}
              type={post.isExperience ? '4' : ''}
              eventCenter={bus}
              emptyStyle={post.isAnswer || post.isQuestion || post.isPhotos ? 'big' : 'small'}
              loadsAtEnd={post.isExperience}
              roomBelow={answered && ROOM_FOR_BUTTON}
              header={
                <>
                  <PostContent post={post} />
                  <Admirers admirers={admirers} />
                  {question && <AnswerBar answerId={postId} questionId={question.id} onNext={showNext} />}
                </>
              }
            />
            {answered && !rewardSheet && (
              <Button
                title="写回答"
                icon="note-pencil"
                onPress={() => writeAnswer(answered.id)}
                style={styles.floating}
              />
            )}
          </View>
          <DetailBar
            prompt="写评论"
            onWrite={ifCertified(() => writeComment(bus))}
            onReward={offersReward ? ifCertified(reward) : undefined}
          >
            <LikeTool
              isOn={post.isLike}
              count={post.likeCount}
              onPress={ifCertified(() => togglePostLike(post, { storesReward: true }))}
            />
            <CollectTool
              isOn={post.isCollect}
              count={post.collectCount}
              onPress={ifCertified(() => togglePostCollect(post, { toasts: true }))}
            />
          </DetailBar>
          <CommentInput pid={postId} eventCenter={bus} isDebunk={post.isDebunk} />
        </>
      )}
      {rewardSheet}
      {cardGuide}
    </>
  );
}

const styles = createStyles({
  deleted: { flex: 1, justifyContent: 'center', paddingBottom: 90 },
  body: { flex: 1 },
  floating: { position: 'absolute', right: space.gutter, bottom: 16, boxShadow: shadow.floatAct },
});
