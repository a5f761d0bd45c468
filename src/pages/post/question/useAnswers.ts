/*
 * Loads the answers under a question page by page and keeps them in step with posts created,
 * changed or deleted elsewhere.
 */
import { usePagedListLoader } from '@/components/PagedList';
import { Post } from '@/models/Post';
import { inList, usePostEvents } from '@/models/postEvents';
import { useReachBottom } from '@/platform/navigation';
import { useWhen } from '@/platform/useWhen';
import { Api } from '@/services/api';
import { postsIn } from '@/utils/posts/postFeed';

import { answersTo } from './answers';

/** The answers under a question, once that is there. */
export function useAnswers(questionId: string, question: Post | undefined) {
  const { data, choice, getData, setData, followPlace } = usePagedListLoader({
    requestMethod: Api.answerList,
    requestData: answersTo(questionId),
    handleData: postsIn,
    isHandleRefresh: false,
    endless: true,
  });

  useWhen(question !== undefined, () => getData('refresh'));

  // A created post joins the list only if it answers this question.
  usePostEvents(
    Post,
    inList<Post>(setData, (created) => created.question?.id === questionId),
  );

  useReachBottom(() => {
    if (question) getData('more');
  });

  // Empty `data` alone does not mean unanswered: while `choice` is undefined, `isUnanswered` stays
  // false.
  return {
    answers: question ? data : [],
    isUnanswered: choice !== undefined && data.length === 0,
    followPlace,
  };
}
