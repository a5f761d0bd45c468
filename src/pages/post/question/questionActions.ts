/*
 * Lets the user follow a question, or invite others to answer it with a shared card.
 */
import { settings } from '@/base/settings';
import type { Post } from '@/models/Post';
import { toast, toastSuccess } from '@/platform/dialogs';
import { host } from '@/platform/host';
import { pageAddress } from '@/platform/navigation';
import { Api } from '@/services/api';
import { requestNotification } from '@/utils/notifications/requestNotification';
import { type Toggle, toggleAtOnce } from '@/utils/posts/toggleAtOnce';

const questionFollow: Toggle<Post> = {
  name: 'question follow',
  isOn: (question) => question.isFollowed,
  turn: (question, on) => question.with({ isFollowed: on }),
  // `on` is the state to be reached, not the present one.
  send: ({ id }, on) => (on ? Api.followQuestion : Api.unFollowQuestion)({ questionId: id }),
};

export function toggleQuestionFollow(question: Post) {
  // Must come before the toggle, while `isFollowed` still tells the old state: an unfollowing asks
  // for nothing.
  if (!question.isFollowed) requestNotification();
  return toggleAtOnce(question, questionFollow, (on) =>
    on ? toastSuccess('关注成功') : toast('取消关注成功'),
  );
}

export function inviteToAnswer({ id, title, isCircle, topicType: tp, circleId }: Post) {
  // A circle's question also carries its topic type and circle, as in
  // `type=circleUserQuestion&id=1002&tp=21&circleId=0`.
  const query = isCircle ? { type: 'circleUserQuestion', id, tp, circleId } : { type: 'userQuestion', id };
  host.wechatShareMiniApp({
    title,
    path: pageAddress('/pages/tabbar/home', query),
    thumbImageUrl: settings.shareThumbnails.question,
  });
}
