import type { Post } from '@/models/Post';
import { withLoading } from '@/platform/dialogs';
import { Api } from '@/services/api';
import { accepted } from '@/services/response';
import { store } from '@/store';
import { postsOf } from '@/utils/posts/postFeed';

import { answersTo, keepAnswers } from './answers';

/**
 * The answer after this one: from the kept list if that is its question's, else from the question's first page.
 * "refused" when the server does not give that page; rejects when the request for it fails.
 */
export async function findNextAnswer(
  answerId: string,
  questionId: string,
): Promise<Post | 'refused' | undefined> {
  const kept = store.getState().answerList.postList;
  const isForeign = (post: Post) => post.question?.id !== questionId;
  const stop = kept.find((post) => isForeign(post) || post.id === answerId);
  if (kept.length > 0 && !(stop && isForeign(stop))) return stop && kept[kept.indexOf(stop) + 1];

  const response = await withLoading(Api.answerList({ ...answersTo(questionId), page: 1 }));
  if (!accepted(response)) return 'refused';
  const answers = postsOf(response);
  const position = answers.findIndex(({ id }) => id === answerId);
  const next = answers[Math.max(position, 0) + 1];
  if (next) keepAnswers(answers, 1);
  return next;
}
