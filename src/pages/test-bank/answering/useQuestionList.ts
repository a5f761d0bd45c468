import { useEffect, useState } from 'react';

import { fields } from '@/base/fields';
import { usePagedListLoader } from '@/components/PagedList';
import { TestItem } from '@/models/TestItem';
import { withLoading } from '@/platform/dialogs';
import { attempt, rowsAs } from '@/services/response';

import { useCollectChanges } from '../questions/useQuestions';
import type { Practice } from './practiceKinds';

/** The next page is asked for when so many questions are left, the one in view included. */
const READ_AHEAD = 3;

/** The questions of a practice, loaded ahead of `position`. `total` is the count that the last page named. */
export function useQuestionList({ source, loadPage, begin }: Practice, position: number) {
  const [total, setTotal] = useState(0);

  function readPage(json: unknown) {
    const rows = rowsAs(TestItem.parseJson)(json);
    if (rows.length > 0) setTotal(fields(json).count('total'));
    return rows;
  }

  const { data, getData, setData } = usePagedListLoader({
    requestMethod: ({ page }: { page: number }) =>
      source === 'book' ? loadPage(page) : withLoading(loadPage(page), { text: '加载中...', mask: true }),
    handleData: readPage,
    initPage: 1,
    isHandleRefresh: source !== 'none',
  });
  useCollectChanges((id, change) =>
    setData((list) => list.map((one) => (one.id === id ? change(one) : one))),
  );

  const { length } = data;
  useEffect(() => {
    if (source !== 'test' && length > 0 && position >= length - READ_AHEAD) getData('more');
  }, [source, length, position, getData]);

  const hasBegun = length > 0;
  useEffect(() => {
    if (hasBegun) void attempt(begin());
  }, [hasBegun, begin]);

  return { questions: data, total };
}
