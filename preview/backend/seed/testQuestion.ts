import { testQuestionIds } from './ids';

const CORRECT = 'C';

const OPTIONS = { A: 'V1～V3', B: 'V4～V6', C: 'II、III、aVF', D: 'I、aVL', E: 'V7～V9' };

/** A question of the test bank, under the server's keys. */
export const testQuestion = {
  id: testQuestionIds.id,
  chapter_id: testQuestionIds.chapterId,
  content: '急性下壁心肌梗死时，出现特征性改变的导联是',
  test_corrects: [CORRECT],
  test_options: Object.entries(OPTIONS).map(([name, option], index) => ({
    id: index + 1,
    option_name: name,
    option,
    is_correct: name === CORRECT ? 1 : 0,
  })),
};
