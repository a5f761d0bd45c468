import { delay } from '@/base/delay';
import { CheckInReward } from '@/models/CheckInReward';
import { Post } from '@/models/Post';
import { postCreated } from '@/models/postEvents';
import { User, userListUpdated } from '@/models/User';
import { appObject } from '@/platform/appObject';
import { toastSuccess } from '@/platform/dialogs';
import { back } from '@/platform/navigation';
import { type ApiResponse, dataOf, fieldsOf } from '@/services/response';
import { store } from '@/store';
import { walletActions } from '@/store/wallet';
import type { Stay } from '@/utils/forms/useSendForm';
import { requestNotification } from '@/utils/notifications/requestNotification';

// What follows when a server has taken a post: the pieces of `onAccepted` and `leave`.

export const POST_STAYS_MS = 2000;

export type RewardPlace = 'dakaInfo' | 'dakaMoney';

/** Keeps what the post has earned for the circle's page, and sets `cretaedSuccess`. */
export function keepRewards(response: ApiResponse, into: RewardPlace = 'dakaInfo') {
  const from = fieldsOf(response);
  const earned = from.at('check_in_wallet_info').json;
  const reward = CheckInReward.parseJson({ circleId: from.text('check_type'), ...earned });
  if (reward.amount > 0) {
    store.dispatch(
      into === 'dakaInfo' ? walletActions.setDakaInfo(reward) : walletActions.setDakaMoney(reward.amount),
    );
  }
  if (from.raw('have_accelerate_card') === 1) store.dispatch(walletActions.setSpeedCard(1));
  appObject.cretaedSuccess = true;
}

/** Tells the feeds of the new post after `ms`, when they are there again; not those of another member. */
export async function announcePost(response: ApiResponse, ms = 0, { updatesUser = false } = {}) {
  const author = User.currentUser?.id;
  if (ms > 0) await delay(ms);
  if (User.currentUser?.id !== author) return;
  if (updatesUser) userListUpdated.tell();
  postCreated.tell(Post.parseJson(dataOf(response)));
}

/** For the `onAccepted` of a plain post. */
export function takePost(response: ApiResponse, rewardPlace?: RewardPlace) {
  keepRewards(response, rewardPlace);
  void announcePost(response, POST_STAYS_MS, { updatesUser: true });
}

/** For its `leave`. */
export async function leavePost(stay: Stay) {
  toastSuccess('发布成功');
  requestNotification();
  await stay(POST_STAYS_MS);
  back();
}

/** For the `leave` of a lesson's question or answer, which earns nothing. */
export async function leaveLesson(stay: Stay, toast?: { mask: boolean }) {
  toastSuccess('发布成功', toast);
  await stay(1000);
  back();
}
