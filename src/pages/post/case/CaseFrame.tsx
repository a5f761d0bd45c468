import { type ComponentType, useState } from 'react';

import { settings } from '@/base/settings';
import { NavigationBar } from '@/components/NavigationBar';
import { commentTabChange, type DiscussionOrder } from '@/models/Comment';
import type { Post } from '@/models/Post';
import { User } from '@/models/User';
import { useEvent } from '@/platform/events';
import { open, pageAddress, useQuery } from '@/platform/navigation';
import { useOwnProfile } from '@/utils/account/useOwnProfile';
import { useUnderReview } from '@/utils/storeVersion';

import { CommentInput } from '../comments/CommentInput';
import { type CommentBus, useCommentBus } from '../comments/thread/commentBus';
import { type AdmirerList, useAdmirers } from '../detail/useAdmirers';
import { useBackAfterDeletion } from '../detail/useBackAfterDeletion';
import { usePostDetail } from '../detail/usePostDetail';
import { useRewardSheet } from '../detail/useRewardSheet';
import { useMorePanel } from './useMorePanel';

const TITLE = '病例详情';
const BACK_AFTER_DELETION_MS = 2000;

/** What the frame hands to the form that draws the case. */
export interface ShownCase {
  post: Post;
  /** The member as stored when the page opened. */
  viewer: User | undefined;
  /** The member as the server knows them, once it has said so. */
  profile: User | undefined;
  admirers: AdmirerList;
  sort: DiscussionOrder;
  setSort: (sort: DiscussionOrder) => void;
  bus: CommentBus;
  joinDiscussion: () => void;
  /** Missing while no reward is offered. */
  reward: (() => void) | undefined;
}

/** All that the two pages of a case share. `Form` fills the page under the bar once the case has come. */
export function CaseFrame({ Form }: { Form: ComponentType<ShownCase> }) {
  const id =
    useQuery<'/pages/post/illness-case' | '/pages/post/illness-case-new'>().id || settings.defaultIds.case;
  const [viewer] = useState(() => User.currentUser);
  const offersReward = !useUnderReview();

  const { post } = usePostDetail(id, { everyShow: true });
  useBackAfterDeletion(id, BACK_AFTER_DELETION_MS);
  const profile = useOwnProfile();

  const bus = useCommentBus();
  const [sort, setSort] = useState<DiscussionOrder>('0');
  useEvent(commentTabChange, setSort);

  const admirers = useAdmirers(post);
  const [reward, rewardSheet] = useRewardSheet(post, { onPaid: admirers.reload });
  const [showMore, morePanel] = useMorePanel(id);

  return (
    <>
      <NavigationBar
        title={TITLE}
        showShare
        shareOptions={{
          title: post?.title || TITLE,
          path: pageAddress('/pages/tabbar/home', { type: 'illnessCase', id }),
          thumbImageUrl: settings.shareThumbnails.case,
        }}
        showMore
        onClickMore={showMore}
      />
      {post && (
        <>
          <Form
            {...{ post, viewer, profile, admirers, sort, setSort, bus }}
            joinDiscussion={() => open('/pages/create/discuss', { id: post.id, sort })}
            reward={offersReward ? reward : undefined}
          />
          <CommentInput pid={post.id} type="4" eventCenter={bus} />
        </>
      )}
      {rewardSheet}
      {morePanel}
    </>
  );
}
