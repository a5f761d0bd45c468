/*
 * Holds the two halves of what follows a successful send: telling the listeners of the post, and
 * leaving the composer. Each half keeps its own time, so the delays in `announceQuestion` have to
 * fit the moves in `leaveQuestion`; change one and the other must follow.
 */
import { announcePost, leaveLesson } from '@/components/Composer';
import { Post } from '@/models/Post';
import { QuestionFormExit } from '@/models/QuestionForm';
import { appObject } from '@/platform/appObject';
import { toastSuccess } from '@/platform/dialogs';
import { back, endOnTab, replace } from '@/platform/navigation';
import { type ApiResponse, dataOf } from '@/services/response';
import type { Stay } from '@/utils/forms/useSendForm';
import { requestNotification } from '@/utils/notifications/requestNotification';

import type { Opening } from './opening';

const BLOCKING = { mask: true };

/** The feeds hear of the post once the page that shows it is there. */
export function announceQuestion({ lessonId, exit, isFromTab }: Opening, response: ApiResponse) {
  // Going home at 1000 ms with `isFromTab` is announced at 1000. A plain question also moves at
  // 1000, but is announced at 2000, a second after its next page has opened.
  const leavesOnce =
    isFromTab || exit === QuestionFormExit.opener || exit === QuestionFormExit.circleQuestions;
  void announcePost(response, lessonId ? 0 : leavesOnce ? 1000 : 2000);
}

/** The way out, as the opener has asked for it. */
export async function leaveQuestion(opening: Opening, stay: Stay, response: ApiResponse) {
  if (opening.lessonId) return leaveLesson(stay, BLOCKING);
  const { exit, isFromTab, isInCircle, circleId, mode } = opening;
  toastSuccess('发布成功', BLOCKING);
  requestNotification();

  if (exit === QuestionFormExit.circleQuestions) {
    return replace('/pages/circle/question-answer', { id: circleId, pageTitle: '小组问答' });
  }
  const post = Post.parseJson(dataOf(response));
  // An opener that wants the member back wins over the tab, while `isInCircle` yields to it: with
  // both flags set the way leads home.
  const goesBack = exit === QuestionFormExit.opener || (isInCircle && !isFromTab);
  if (!goesBack && !isFromTab) appObject.tabIndex = post.isQuestion ? '1' : '0';

  await stay(1000);
  if (goesBack) return back();
  if (isFromTab || mode !== 'testQuestion') return endOnTab('/pages/tabbar/home');
  return replace('/pages/create/question-successed', { postId: post.id });
}
