/*
 * Turns the response to a published question into the ordered steps that follow it. A lesson
 * question is left wholly to `afterLessonPost`. Otherwise come the success toast, the notification
 * request, the way out and, last, the announcement. The response is parsed into a `Post` just on
 * that second path, where the way out needs the post's id and kind.
 */
import { afterLessonPost, type Step, step } from '@/components/Composer';
import { Post } from '@/models/Post';
import { appObject } from '@/platform/appObject';
import { toastSuccess } from '@/platform/dialogs';
import { back, replace, switchTab } from '@/platform/navigation';
import { type ApiResponse, dataOf } from '@/services/response';
import { requestNotification } from '@/utils/notifications/requestNotification';

import type { Opening } from './opening';

const BLOCKING = { mask: true };

const aSecond = step.wait(1000);
const goBack = step.move(back);
const goHome = step.move(() => switchTab('/pages/tabbar/home'));

/** What comes before the post is announced, so that the page which shows it is there by then. */
function wayOut({ from, circleId, isFromTab, isInCircle, mode }: Opening, post: Post): Step[] {
  if (from === '1') return [aSecond, goBack];
  if (from === '9') {
    const query = { id: circleId, pageTitle: '小组问答' };
    return [step.move(() => replace('/pages/circle/question-answer', query)), aSecond];
  }
  if (isFromTab) return [aSecond, goHome];
  if (isInCircle) return [aSecond, goBack, aSecond];

  const offerCircles = step.move(() => replace('/pages/create/question-successed', { postId: post.id }));
  // The tab index comes before the wait and the move, so the home tab finds it set on arrival: '1'
  // for a question, '0' for another post.
  return [
    () => (appObject.tabIndex = post.isQuestion ? '1' : '0'),
    aSecond,
    mode === 'testQuestion' ? offerCircles : goHome,
    aSecond,
  ];
}

export const handOverOf = (opening: Opening) => (response: ApiResponse) =>
  opening.lessonId
    ? afterLessonPost(response, BLOCKING)
    : [
        () => toastSuccess('发布成功', BLOCKING),
        requestNotification,
        ...wayOut(opening, Post.parseJson(dataOf(response))),
        step.announcePost(response),
      ];
