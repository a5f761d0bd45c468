import type { JsonRecord } from '@/base/fields';
import type { MockTestEntry } from '@/models/MockTestUnit';
import { TestBank } from '@/models/TestBank';
import { TestChapter } from '@/models/TestChapter';
import type { TestItem } from '@/models/TestItem';

import { ACCOUNT_CHANGED, defineSlice } from './slice';

export interface TestAnswer {
  testItem: TestItem;
  /** -1 for a question with several answers. */
  selectedOptionIndex: number;
  selectedOptionIndexes: readonly number[];
}

/** What the member is practising. */
interface TestBankState {
  testBank: TestBank;
  directory: TestChapter;
  chapter: TestChapter;
  infoInSmartTest: TestChapter;
  /** By bank id. */
  mockTestList: Readonly<Record<string, readonly MockTestEntry[]>>;
  /** By question id. */
  answerCard: Readonly<Record<string, TestAnswer>>;
  /** The server's response to the last hand-in. */
  answerReport: JsonRecord;
  /** By question id: those loaded with their analysis. */
  analyzeCache: Readonly<Record<string, TestItem>>;
  /** The questions that the analysis pages step through. */
  analyzeTestList: readonly TestItem[];
}

const TEST_BANK_SET_TEST = 'TEST_BANK_REQUEST_SET_TEST';

const noChapter = new TestChapter();
const noPractice = { chapter: noChapter, directory: noChapter, answerCard: {}, analyzeCache: {} };

const noProgress = {
  ...noPractice,
  infoInSmartTest: noChapter,
  mockTestList: {},
  answerReport: {},
  analyzeTestList: [],
};

const { on, sets, reducer } = defineSlice<TestBankState>({ ...noProgress, testBank: new TestBank() });

// The chosen bank belongs to the device, and stays.
on(ACCOUNT_CHANGED, () => noProgress);

export const testBankReducer = reducer;

export const testBankActions = {
  switchBank: sets('TEST_BANK_SWITCH_BANK', 'testBank'),
  chooseDirectory: sets('TEST_BANK_CHOOSE_DIRECTORY', 'directory'),
  chooseChapter: sets('TEST_BANK_CHOOSE_CHAPTER', 'chapter'),
  chooseInfoInSmartTest: sets('TEST_BANK_CHOOSE_INFOINSMARTTEST', 'infoInSmartTest'),
  setMockTestList: sets('TEST_BANK_MOCKTESTLIST', 'mockTestList'),
  answerOneTest: on('TEST_BANK_ANSWER_ONE_TEST', ({ answerCard }, answer: TestAnswer) => ({
    answerCard: { ...answerCard, [answer.testItem.id]: answer },
  })),
  clearAnswer: on('TEST_BANK_CLEAR_ANSWER', () => noPractice),
  setAnswerReport: sets('TEST_BANK_SET_ANSWER_REPORT', 'answerReport'),
  setTest: on(TEST_BANK_SET_TEST, ({ analyzeCache }, { testItem }: { testItem: TestItem }) => ({
    analyzeCache: { ...analyzeCache, [testItem.id]: testItem },
  })),
  clearAnalyzeCache: on('TEST_BANK_CLEAR_ANALYZE_CACHE', () => ({ analyzeCache: {} })),
  setFixedAnalyzeList: sets('TEST_BANK_SET_FIXED_ANALYZE_LIST', 'analyzeTestList'),
};
