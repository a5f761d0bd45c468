/*
 * Brings two sources of a generated test's result into one shape. A fresh hand-in is read from the
 * store at once, an earlier one from the stored record when the page opens, and the report stays
 * undefined until one of them yields figures. The cells come from the hand-in's own list if it has
 * one, otherwise from the server.
 */
import { useState } from 'react';

import type { Fields } from '@/base/fields';
import { cellsOfReport, readStatusCell } from '@/models/TestCell';
import { useOpen } from '@/platform/navigation';
import { Api } from '@/services/api';
import { store } from '@/store';
import { useRows } from '@/utils/loading/useRows';

import { storedRecordOf } from '../history/storedRecord';
import { readScore } from './score';

export type GeneratedReport = ReturnType<typeof ofRecord>;

/**
 * A stored record names no attempt here, so timeId is empty, and without a count of days the
 * check-in line says one day.
 */
function ofRecord(record: Fields) {
  return {
    rate: record.text('correctRate'),
    correctCount: record.text('correctCount'),
    testCount: record.text('testCount'),
    timeLine: ['答题时间', record.text('createdAt') || record.text('time')] as [string, string],
    checkIn: `累计打卡${record.text('days') || 1}天`,
    timeId: '',
    date: record.text('time'),
  };
}

function ofHandIn(handIn: unknown): GeneratedReport {
  const { rate, correctCount, testCount, averageTime, checkInMessage, timeId, timeMessage, day } =
    readScore(handIn);
  return {
    rate,
    correctCount,
    testCount,
    timeLine: ['平均用时', averageTime],
    checkIn: checkInMessage,
    timeId,
    date: timeMessage || day,
  };
}

interface Subject {
  chapterId: string;
  /** Right after the hand-in, not opened again from a list. */
  isFresh: boolean;
  isTeam: boolean;
}

/** The figures and the answer card of a daily, smart or team test. `report` is missing when none is stored. */
export function useGeneratedReport({ chapterId, isFresh, isTeam }: Subject) {
  const [handIn] = useState(() => (isFresh ? store.getState().testBank.answerReport : {}));
  // An empty object counts as no hand-in; without this check it would become a report full of
  // blank texts.
  const [report, setReport] = useState(() => (Object.keys(handIn).length > 0 ? ofHandIn(handIn) : undefined));
  useOpen(async () => {
    const record = !isFresh && (await storedRecordOf(chapterId));
    if (record) setReport(ofRecord(record));
  });

  const listsItself = Array.isArray(handIn.list);
  const loadedCells = useRows(() => {
    if (listsItself) return undefined;
    return isFresh || isTeam
      ? Api.chapterTestStatusList({ chapterId, mode: '0' })
      : Api.dailyTestStatusList({ chapterId });
  }, readStatusCell);

  return { report, cells: listsItself ? cellsOfReport(handIn) : loadedCells };
}
