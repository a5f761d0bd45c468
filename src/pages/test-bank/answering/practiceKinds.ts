/*
 * Turns the answer page's query into one `Practice`: how questions load, how the start is
 * reported, where the card is sent and which report follows. Without a `chapterId` it is a book
 * practice; with `isDaily` '1' it is a test; otherwise it is a chapter. The parts are spread into
 * one object, so a later part overrides an earlier one.
 */
import { pageAddress, type Query } from '@/platform/navigation';
import { Api } from '@/services/api';
import type { ApiResponse } from '@/services/response';

import { PracticeMode } from '../questions/PracticeMode';
import { ReportType } from '../reports/ReportType';
import { NOT_HANDED_IN } from './Answering';
import type { HandInRoute } from './useHandIn';

/** What differs between the kinds of practice that the answer page serves. */
export interface Practice extends HandInRoute {
  /** A test comes whole; the others come page by page. */
  source: 'chapter' | 'test' | 'book' | 'none';
  loadPage: (page: number) => Promise<ApiResponse>;
  /** Tells the server that the first questions are on the screen. */
  begin: () => Promise<ApiResponse>;
  exitQuestion?: string;
}

/** `report` holds further keys for the report's query. */
export const chapterHandIn = (chapterId: string, mode: string, report?: { mode: string }): HandInRoute => ({
  send: (answerCard) => Api.submitTestAnswerCard({ mode, chapterId, answerCard }),
  report: pageAddress('/pages/test-bank/result', { reportType: ReportType.handIn, chapterId, ...report }),
});

type AnswerQuery = Query<'/pages/test-bank/answer'>;

export function practiceOf(query: AnswerQuery): Practice {
  // An empty `chapterId` counts as missing below. `mode` and `topicType` fall back to '' and '1',
  // and go to the server that way.
  const { chapterId, mode = '', topicType = '1' } = query;
  const exitQuestion = mode ? NOT_HANDED_IN : undefined;
  if (!chapterId) return { exitQuestion, ...bookPractice(query, topicType) };

  // `begin` is a new function on each call, and `useQuestionList` reports the start again when it
  // changes, so callers must keep the result between renders.
  const shared = { exitQuestion, begin: () => Api.testBeginTime({ chapter_id: chapterId, mode }) };
  if (query.isDaily === '1') {
    // Takes no page number: the whole test comes at once, and `useQuestionList` asks for no
    // further page when `source` is 'test'.
    const loadPage = () => Api.dailyTestList({ chapterId });
    // `testHandIn` is spread last so that its `exitQuestion`, if it has one, replaces the shared
    // one.
    return { ...shared, source: 'test', loadPage, ...testHandIn(query, topicType) };
  }
  const loadPage = (page: number) => Api.getTestList({ page, chapterId, type: '1', mode, topicType });
  return { ...shared, source: 'chapter', loadPage, ...chapterHandIn(chapterId, mode, { mode }) };
}

function testHandIn({ chapterId, isTeam, isMockTest }: AnswerQuery, topicType: string) {
  const reportOf = (team: 0 | 1) =>
    pageAddress('/pages/test-bank/smart-test-result', {
      reportType: ReportType.daily,
      chapterId,
      isTeam: team,
    });

  if (isTeam !== '1') {
    const send: Practice['send'] = (answerCard) =>
      Api.dailySubmitAnswerCard({ chapterId, topicType, answerCard });
    // No `exitQuestion` key here: even an undefined one would wipe out the shared text.
    return { send, report: reportOf(0) };
  }
  // Borrows only `send` from the chapter route, with a fixed mode instead of the query's.
  // `practiceOf` has already ruled out a missing `chapterId`.
  const { send } = chapterHandIn(chapterId ?? '', String(PracticeMode.ContinuousMode));
  // Any non-empty `isMockTest` counts, whereas `isTeam` has to be exactly '1'.
  if (!isMockTest) return { send, report: reportOf(1), exitQuestion: `组队练习${NOT_HANDED_IN}` };

  // For a mock exam `topicType` is the exam's id.
  const report = pageAddress('/pages/test-bank/mock-test-result', { testId: topicType, unitId: chapterId });
  return { send, report, exitQuestion: `模考${NOT_HANDED_IN}` };
}

/** The query's `type`, for a practice from a wrong-question book. */
export const BookType = { bank: '3', quiz: '4' };

function bookPractice({ type, falseType = '1', falseTagId = '' }: AnswerQuery, topicType: string): Practice {
  // '4' picks the three `Game` calls, '3' the plain ones. Any other type also gets the plain ones,
  // but its `source` is 'none', which turns off `isHandleRefresh` in `useQuestionList`.
  const isQuiz = type === BookType.quiz;
  return {
    source: isQuiz || type === BookType.bank ? 'book' : 'none',
    // The request's `type` is the query's `falseType`, not the query's own `type`, which only
    // chooses the call.
    loadPage: (page) =>
      (isQuiz ? Api.faultListGame : Api.faultList)({ type: falseType, id: falseTagId, page, topicType }),
    begin: isQuiz ? Api.faultBeginTimeGame : Api.faultBeginTime,
    send: (answerCard) =>
      (isQuiz ? Api.faultSubmitAnswerCardGame : Api.faultSubmitAnswerCard)({ answerCard }),
    report: pageAddress('/pages/test-bank/result', { reportType: ReportType.wrongBook }),
  };
}
