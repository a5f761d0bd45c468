import { useEffect, useEffectEvent, useRef, useState } from 'react';

import { fields, type Id } from '@/base/fields';
import { createTurns } from '@/base/turns';
import type { MockTestEntry } from '@/models/MockTestUnit';
import { toast, withLoading } from '@/platform/dialogs';
import { goBackLater, useAskAgain, useIsShown, usePage } from '@/platform/navigation';
import { Api } from '@/services/api';
import { attempt, dataOf, rowsAs, succeeded } from '@/services/response';
import { useAppSelector } from '@/store';

import { cachedExams, cacheExams } from './cache';
import { entryOf, readExam, requestExam } from './exam';

/** `undefined` when the server refused the exam or its counts. */
async function fetchEntry(id: string): Promise<MockTestEntry | undefined> {
  const response = await requestExam(id);
  return succeeded(response) ? entryOf(readExam(dataOf(response))) : undefined;
}

/** The cached list, unless the number of exams has changed. "incomplete" when the server refused one of them. */
async function fetchEntries(bankId: Id) {
  const response = await Api.mockTestList({ testbank_id: bankId });
  if (!succeeded(response)) return undefined;
  const ids = rowsAs((row) => fields(row).text('chapter_id'))(dataOf(response));
  const cached = cachedExams(bankId);
  if (cached?.length === ids.length) return cached;
  const entries = await Promise.all(ids.map(fetchEntry));
  return entries.every((entry) => entry !== undefined) ? entries : 'incomplete';
}

/** A bank's mock exams. It follows what other pages write into the cache, once the page is in front again. */
export function useExamList(bankId: Id | undefined) {
  const page = usePage();
  const isShown = useIsShown();
  const cached = useAppSelector((state) => state.testBank.mockTestList[bankId ?? '']);
  const [entries, setEntries] = useState<readonly MockTestEntry[]>();
  const [takeTurn] = useState(createTurns);
  /** Keeps the page's own write to the cache from starting another load. */
  const written = useRef<typeof entries>(undefined);

  async function load() {
    if (bankId === undefined) return;
    const isNewest = takeTurn();
    const fetched = await withLoading(attempt(fetchEntries(bankId)), { mask: true });
    if (!fetched || !isNewest() || !page.isOpen()) return;
    if (fetched !== 'incomplete') {
      written.current = fetched;
      setEntries(fetched);
      cacheExams(bankId, fetched);
    } else if (cached?.length) {
      setEntries(cached);
    } else if (page.isOnTop()) {
      toast('请求失败，请重试');
      await goBackLater(page, 1500);
    }
  }
  const loadNewest = useEffectEvent(load);
  useEffect(() => {
    if (isShown && (!cached || cached !== written.current)) void loadNewest();
  }, [isShown, bankId, cached]);
  useAskAgain((reason) => !entries && reason !== 'show' && load());

  return entries;
}
