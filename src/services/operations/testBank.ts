import { act, change, get, type Given, type Id, post } from '../operation';

interface HandIn {
  /** One entry for each answered question; `option` is its letter, or several joined with ",". */
  answerCard: readonly { testId: Id; option: string }[];
}

const userOptions = ({ answerCard }: HandIn) => ({
  user_options: answerCard.map(({ testId, option }) => ({ test_id: testId, user_option: option })),
});

const numericTestId = ({ id }: { id: Id }) => ({ test_id: Number(id) });

export const testBankList = get('/api/1.0/test-bank/list');
/** The banks of one kind. */
export const requestIndexType = get('/api/1.0/test-bank/index', { type: 'type' });
/** The directories under a bank, subject, system or year. */
export const testContents = get('/api/1.0/test-bank/test-directory', { type: 'type' });
/** The chapters of a directory. */
export const testUnit = get('/api/1.0/test-bank/test-chapter', { directory_id: 'directory_id' });
/** One chapter with its counts. */
export const testUnit_details = get('/api/1.0/test-bank/chapter-detail', { chapter_id: 'chapter_id' });
/** How far the member is in a chapter, for each practice mode. */
export const testUnit_details_list = get('/api/1.0/test-bank/chapter-detail-list', {
  chapter_id: 'chapter_id',
});
/** The tiles of the test-bank tab. */
export const homeItems = get('/api/1.0/test-bank/home-items', {
  test_type: ['testType', ''],
  topicType: 'topicType?',
});
/** The page of the most complete banks. */
export const checklist = get('/api/1.0/test-bank/most-complete');

/** A chapter's questions. `mode` "0" is continuous, "1" one by one, "2" exam, "3" analysis. */
export const getTestList = get('/api/1.0/test-bank/test-list', {
  page: 'page',
  chapter_id: 'chapterId',
  type: 'type',
  mode: 'mode',
  test_bank_id: 'topicType',
});
/** Notes that a practice begins. */
export const testBeginTime = post('/api/1.0/test-bank/store-test-time', {
  chapter_id: 'chapter_id',
  mode: 'mode',
});
/** Right, wrong or unanswered for each question; of an earlier hand-in when `timeId` is given. */
export const chapterTestStatusList = get('/api/1.0/test-bank/chapter-test-status', {
  chapter_id: 'chapterId',
  test_time_id: 'timeId?',
  mode: 'mode',
});
export const submitTestAnswerCard = change(
  '/api/1.0/test-bank/hand-exam',
  (args: Given<'mode' | 'chapterId'> & HandIn) => ({
    mode: args.mode,
    chapter_id: args.chapterId,
    ...userOptions(args),
  }),
);
/** Judges one answer at once; `user_options` is the list of the chosen letters. */
export const handSimpleMode = change('/api/1.0/test-bank/hand-simple-mode', {
  chapter_id: 'chapter_id',
  user_options: 'user_options',
  test_id: 'test_id',
});
export const getTestResult = get('/api/1.0/test-bank/user-score', { chapter_id: 'chapter_id' });
/** Starts a chapter afresh. */
export const resetAnswer = change('/api/1.0/test-bank/redo', { chapter_id: 'chapter_id' });
/** Clears a chapter's answers for a list of modes. The wrong-question book keeps its entries. */
export const clearWrong = change('/api/1.0/test-bank/clear-wrong', { chapter_id: 'chapterId', mode: 'mode' });
/** The questions of a chapter that were answered wrongly. */
export const redoWrong = get('/api/1.0/test-bank/redo-wrong', { chapter_id: 'chapterId', mode: 'mode' });
/** What members asked about one test question. */
export const getTestBankQuestionList = get('/api/1.0/test-bank/question-list', {
  test_id: 'testId',
  type: 'type',
  page: 'page',
});
/** What members asked about a whole bank. */
export const testBankQuestion = get('/api/1.0/test-bank/question', {
  test_bank_id: 'test_bank_id',
  type: 'type',
  page: 'page',
});

/** The wrong-question book, grouped by source. The twins ending in `Game` serve the quiz game's book. */
export const faultSource = get('/api/1.0/test-bank/wrong-book/origin', { topicType: 'topicType' });
export const faultSourceGame = get('/api/1.0/game-test/wrong-book/origin', { topicType: 'topicType' });
/** The wrong-question book, grouped by how often a question was missed. */
export const faultNum = get('/api/1.0/test-bank/wrong-book/count', { topicType: 'topicType' });
export const faultNumGame = get('/api/1.0/game-test/wrong-book/count', { topicType: 'topicType' });
/** The questions of one group: `type` "1" with the `id` of a source, "2" with that of a count. */
export const faultList = get('/api/1.0/test-bank/wrong-book/list', {
  type: 'type',
  id: 'id',
  page: 'page',
  topicType: 'topicType',
});
export const faultListGame = get('/api/1.0/game-test/wrong-book/list', {
  type: 'type',
  id: 'id',
  page: 'page',
  topicType: 'topicType',
});
export const faultBeginTime = post('/api/1.0/test-bank/wrong-book/start');
export const faultBeginTimeGame = post('/api/1.0/game-test/wrong-book/start');
export const faultSubmitAnswerCard = change('/api/1.0/test-bank/wrong-book/hand-exam', userOptions);
export const faultSubmitAnswerCardGame = change('/api/1.0/game-test/wrong-book/hand-exam', userOptions);
export const faultDelete = change('/api/1.0/test-bank/wrong-book/delete', numericTestId);
export const faultDeleteGame = change('/api/1.0/game-test/wrong-book/delete', numericTestId);
export const faultEmailPost = act('/api/1.0/test-bank/wrong-book/mail', { mail: 'email', url: 'url' });
/** Starts the export of a whole book and returns the job's `uuid`. */
export const createPDF = get(
  '/api/1.0/async-generate-pdf',
  { type: 'type', topic_type: 'topicType', format: 'format', get_all: 'getAll' },
  { tag_id: '0' },
);
/** The job has failed when `status` is -1, and is done when `url` is a web address. */
export const createPDFStatus = get('/api/1.0/async-pdf-uuid-status', { uuid: 'uuid' });

export const dailyTestSummary = get('/api/1.0/test-daily/index', { topicType: 'topicType' });
export const dailyTestList = get('/api/1.0/test-daily/list', { chapter_id: 'chapterId' });
export const dailyTestStatusList = get('/api/1.0/test-daily/test-status', { chapter_id: 'chapterId' });
export const dailySubmitAnswerCard = change(
  '/api/1.0/test-daily/hand-exam',
  (args: Given<'chapterId' | 'topicType'> & HandIn) => ({
    chapter_id: args.chapterId,
    topicType: args.topicType,
    ...userOptions(args),
  }),
);
export const dailyHistory = get('/api/1.0/test-daily/history', { test_bank_id: 'testBankId', page: 'page' });
/** Composes a test from systems, chapters and years; `testId` is the bank. */
export const smartTest = change('/api/1.0/test-daily/smart-test', {
  test_bank_id: 'testId',
  system_id_list: 'systemIdList',
  chapter_id_list: 'chapterIdlist',
  year_id_list: 'yearIdlist',
  count: 'count',
  origin: 'origin',
});
export const teamTestList = get('/api/1.0/test-team/index', { test_bank_id: 'testBankId', page: 'page' });
export const teamTestRank = get('/api/1.0/test-team/rank', { chapter_id: 'chapter_id', page: 'page' });
export const teamTestShareImage = post('/api/1.0/test-team/share-image', { tag_id: 'tagId' });

export const mockTestList = get('/api/1.0/simulation-test/index', { test_bank_id: 'testbank_id' });
export const mockTestRank = get('/api/1.0/test-bank/tag-rank', { chapter_id: 'chapter_id', page: 'page' });
export const mockTestPayStatus = get('/api/1.0/simulation-test/pay-status', { chapter_id: 'chapter_id' });
export const mockTestShareImage = post('/api/1.0/simulation/share-image', { tag_id: 'tag_id' });

/** Reads the text in a photo, given as bare Base64. */
export const ocrRes = post('/api/1.0/test-bank/ocr-res', { base64: 'base64' });
/** The questions that match the data of an `ocrRes` response. */
export const ocrSearchRes = post(
  '/api/1.0/test-bank/search-with-ocr-res',
  ({ search_res }: { search_res: unknown }) => ({ search_res }),
);
