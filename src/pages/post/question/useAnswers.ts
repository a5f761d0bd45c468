import { useEffect } from 'react';

import { usePagedListLoader } from '@/components/PagedList';
import { Post } from '@/models/Post';
import { inList, usePostEvents } from '@/models/postEvents';
import { useReachBottom } from '@/platform/navigation';
import { Api } from '@/services/api';

import { answersTo, readAnswers } from './answers';

/** A new answer pushes the server's pages down by one, so that the next page repeats a row. */
const eachOnce = (posts: readonly Post[]) => [...new Map(posts.map((post) => [post.id, post])).values()];

/** The answers under a question. They start again from their first page with every new copy of it. */
export function useAnswers(questionId: string, question: Post | undefined) {
  const { data, choice, page, loadingType, getData, setData, setPage, setLoadingType } = usePagedListLoader({
    requestMethod: Api.answerList,
    requestData: answersTo(questionId),
    handleData: readAnswers,
    initPage: 1,
    isHandleRefresh: false,
  });

  useEffect(() => {
    if (question) getData('refresh');
  }, [question, getData]);

  usePostEvents(
    Post,
    inList<Post>(setData, (created) => created.question?.id === questionId),
  );

  useReachBottom(() => {
    if (!question) return;
    // The list has no end: a page that was empty may have been filled since.
    if (loadingType === 'nomore') {
      setPage(Math.max(1, page - 1));
      setLoadingType('more');
    }
    getData('more');
  });

  return { answers: question ? eachOnce(data) : [], isUnanswered: choice !== undefined && data.length === 0 };
}
