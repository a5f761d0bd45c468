import { useEffect } from 'react';

import { usePagedListLoader } from '@/components/PagedList';
import { Post } from '@/models/Post';
import { inList, usePostEvents } from '@/models/postEvents';
import { useReachBottom } from '@/platform/navigation';
import { Api } from '@/services/api';
import { postsIn } from '@/utils/posts/postFeed';

import { answersTo } from './answers';

/** The answers under a question. They start again from their first page with every new copy of it. */
export function useAnswers(questionId: string, question: Post | undefined) {
  const { data, choice, getData, setData } = usePagedListLoader({
    requestMethod: Api.answerList,
    requestData: answersTo(questionId),
    handleData: postsIn,
    isHandleRefresh: false,
    endless: true,
  });

  useEffect(() => {
    if (question) getData('refresh');
  }, [question, getData]);

  usePostEvents(
    Post,
    inList<Post>(setData, (created) => created.question?.id === questionId),
  );

  useReachBottom(() => {
    if (question) getData('more');
  });

  return { answers: question ? data : [], isUnanswered: choice !== undefined && data.length === 0 };
}
