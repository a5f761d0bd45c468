import { fields } from '@/base/fields';

export type Score = ReturnType<typeof readScore>;

/** The figures of a hand-in or of `getTestResult`, as texts: a missing one is shown as nothing, not as 0. */
export function readScore(json: unknown) {
  const from = fields(json);
  return {
    heading: from.text('chapter_time'),
    testCount: from.text('test_count'),
    correctCount: from.text('correct_count'),
    /** In percent. */
    rate: from.text('correct_rate'),
    totalTime: from.text('time_total'),
    averageTime: from.text('test_time'),
    timeMessage: from.text('time_message'),
    day: from.text('time'),
    /** The date, without the clock. */
    answerTime: from.text('answer_time').slice(0, 11).trim(),
    checkInMessage: from.text('check_in_count_message'),
    /** Names the attempt. */
    timeId: from.text('test_time_id'),
  };
}

/** False too while the figures are missing. */
export const isAllRight = ({ testCount, correctCount }: Pick<Score, 'testCount' | 'correctCount'>) =>
  testCount !== '' && testCount === correctCount;
