import { useEffect, useState } from 'react';

import { fields } from '@/base/fields';
import { isFetching, usePagedListLoader } from '@/components/PagedList';
import { TestItem } from '@/models/TestItem';
import { useLoadingOverlay } from '@/platform/useLoadingOverlay';
import { attempt, rowsAs } from '@/services/response';

import { useCollectChanges } from '../questions/useQuestions';
import type { Practice } from './practiceKinds';
import type { AnswerCard } from './useAnswers';

/** The next page is asked for when so many questions are left, the one in view included. */
const READ_AHEAD = 3;

/** The questions of a practice, loaded ahead of `position`. `total` is the count that the last page named. */
export function useQuestionList({ source, loadPage, begin }: Practice, position: number, card: AnswerCard) {
  const [total, setTotal] = useState(0);

  function readPage(json: unknown) {
    const rows = rowsAs(TestItem.parseJson)(json);
    if (rows.length > 0) setTotal(fields(json).count('total'));
    return rows;
  }

  const loader = usePagedListLoader({
    requestMethod: ({ page }: { page: number }) => loadPage(page),
    handleData: readPage,
    isHandleRefresh: source !== 'none',
    followsChanges: false,
  });
  const { data, getData, setData } = loader;
  useCollectChanges((id, change) =>
    setData((list) => list.map((one) => (one.id === id ? change(one) : one))),
  );

  const { length } = data;
  useEffect(() => {
    if (source !== 'test' && length > 0 && position >= length - READ_AHEAD) getData('more');
  }, [source, length, position, getData]);

  // Reading ahead shows nothing, until the last question is answered and the member waits for the next.
  const inView = data[position];
  const isWaiting = !inView || (position === length - 1 && inView.id in card);
  useLoadingOverlay(isWaiting && isFetching(loader), '加载中...');

  const hasBegun = length > 0;
  useEffect(() => {
    if (hasBegun) void attempt(begin());
  }, [hasBegun, begin]);

  return { questions: data, total };
}
