import { delay } from '@/base/delay';
import { CheckInReward } from '@/models/CheckInReward';
import { Post } from '@/models/Post';
import { postCreated } from '@/models/postEvents';
import { appObject } from '@/platform/appObject';
import { toastSuccess } from '@/platform/dialogs';
import { back, type Page } from '@/platform/navigation';
import { type ApiResponse, dataOf, fieldsOf } from '@/services/response';
import { store } from '@/store';
import { walletActions } from '@/store/wallet';

/** One step after a successful publish. A plain function runs also when the page has long been left. */
export type Step =
  | (() => unknown)
  | { kind: 'wait'; ms: number }
  | { kind: 'move'; move: () => void; isWanted?: () => boolean };

export type RewardPlace = 'dakaInfo' | 'dakaMoney';

export const step = {
  wait: (ms: number): Step => ({ kind: 'wait', ms }),

  /** Made only while the page is on top, or while `isWanted` says so. */
  move: (move: () => void, isWanted?: () => boolean): Step => ({ kind: 'move', move, isWanted }),

  /** Keeps what the post has earned for the circle's page, and sets `cretaedSuccess`. */
  keepRewards:
    (response: ApiResponse, into: RewardPlace = 'dakaInfo'): Step =>
    () => {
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
    },

  /** Tells the feeds of the new post. */
  announcePost:
    (response: ApiResponse): Step =>
    () =>
      postCreated.tell(Post.parseJson(dataOf(response))),
};

/** A lesson's questions and answers earn nothing and stand in no feed. */
export const afterLessonPost = (response: ApiResponse, toast?: { mask: boolean }) => [
  () => toastSuccess('发布成功', toast),
  step.announcePost(response),
  step.wait(1000),
  step.move(back),
];

interface Stage {
  page: Page;
  /** False once another member is signed in: the remaining steps are not theirs. */
  isSameAccount: () => boolean;
}

export async function runHandOver(steps: readonly Step[], { page, isSameAccount }: Stage) {
  for (const next of steps) {
    if (!isSameAccount()) break;
    if (typeof next === 'function') next();
    else if (next.kind === 'wait') await delay(next.ms);
    else if (page.isOnTop() || next.isWanted?.()) next.move();
  }
}
