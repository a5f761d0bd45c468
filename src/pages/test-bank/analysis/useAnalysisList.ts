/*
 * Chooses the questions for the analysis page from the query's `type` and counts them. Report and
 * fixed lists are read from the store, daily and chapter lists are requested, and `isKept` filters
 * whichever of them came. Chapter details are asked for with an id only when the source is a
 * chapter, and both the total and `hasChapter` rest on them.
 */
import { useState } from 'react';

import { cellsOfReport, isWrong, readStatusCell, type TestCell } from '@/models/TestCell';
import { withLoading } from '@/platform/dialogs';
import type { Query } from '@/platform/navigation';
import { Api } from '@/services/api';
import { store } from '@/store';
import { useRows } from '@/utils/loading/useRows';

import { useChapterDetails } from '../questions/useChapterDetails';
import { AnalysisType } from './AnalysisType';

const SOURCES: Record<number, 'report' | 'fixed' | 'daily'> = {
  [AnalysisType.report]: 'report',
  [AnalysisType.stored]: 'fixed',
  [AnalysisType.paper]: 'daily',
};

/** The questions that the analysis page steps through, and the number after the slash in its title. */
export function useAnalysisList(query: Query<'/pages/test-bank/analyze'>) {
  const { type = '', chapterId = '', timeId = '', mode = '' } = query;
  const source = SOURCES[Number(type)] ?? 'chapter';

  // Read once, on the first render, so that later changes in the store do not alter the slides.
  const [stored] = useState((): readonly TestCell[] | undefined => {
    const { answerReport, analyzeTestList } = store.getState().testBank;
    if (source === 'report') return cellsOfReport(answerReport);
    return source === 'fixed' ? analyzeTestList : undefined;
  });
  const loaded = useRows(
    () => {
      // A hook cannot be skipped, so with stored cells `useRows` still runs but gets nothing to
      // request.
      if (stored) return undefined;
      const request =
        source === 'daily'
          ? Api.dailyTestStatusList({ chapterId })
          : Api.chapterTestStatusList({ chapterId, timeId, mode });
      return withLoading(request, { text: '加载中' });
    },
    readStatusCell,
    { followsChanges: false },
  );
  const details = useChapterDetails(source === 'chapter' ? chapterId : '');

  function isKept(cell: TestCell) {
    if (source !== 'fixed' && query.isFalseTest === '1') return isWrong(cell);
    return source === 'chapter' && timeId ? cell.isAnswer : true;
  }
  const entries = (stored ?? loaded).filter(isKept);

  // A chapter filtered down to 4 answered cells still shows its whole count, say 25, after the
  // slash.
  const total = source === 'chapter' ? (details?.test_count ?? 0) : entries.length;
  return { entries, total, hasChapter: details !== undefined };
}
