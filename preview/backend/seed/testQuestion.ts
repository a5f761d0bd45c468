import { quotedQuestion } from '../records/tests';
import { testQuestionIds } from './ids';
import { aQuestion } from './tests';
import { circulation, type QuestionText } from './texts/testQuestions';

/** The first question of the test bank, as the seeded posts quote it. */
export const testQuestion = quotedQuestion(
  aQuestion(testQuestionIds.id, testQuestionIds.chapterId, circulation[0] as QuestionText),
);
