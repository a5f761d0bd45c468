import type { Post } from '@/models/Post';
import { store } from '@/store';
import { answerListActions } from '@/store/answerList';

/** The arguments of `Api.answerList`, but for the page. */
export const answersTo = (questionId: string) => ({ questionId, type: 2 });

/** Keeps the answers through which "查看下一个回答" walks. */
export function keepAnswers(answers: readonly Post[], index: number) {
  store.dispatch(answerListActions.inputPostList(answers));
  store.dispatch(answerListActions.inputInitIndex(index));
}
