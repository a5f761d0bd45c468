import { fields } from '@/base/fields';
import { MockTestUnit } from '@/models/MockTestUnit';
import type { QueryValues } from '@/platform/navigation';

/** What `testUnit` says of a mock exam. */
export function readExam(json: unknown) {
  const from = fields(json);
  const directory = from.at('directory');
  return {
    id: directory.text('id'),
    name: directory.text('name'),
    open_time: directory.text('open_time'),
    createdOn: directory.text('created_at').slice(0, 11).trim(),
    user_rank: from.count('user_rank'),
    total_rank: from.count('total_rank'),
    isPay: from.flag('pay_status'),
    units: from.list('chapter', MockTestUnit.parseJson),
  };
}

/** An exam without units counts as its own single unit, made of what `testUnit_details` says. */
export function readOnlyUnit(json: unknown) {
  const from = fields(json);
  return MockTestUnit.parseJson(from.raw('chapter')).with({
    test_count: from.count('test_count'),
    answer_count: from.count('answer_count'),
  });
}

export const totalsOf = (units: readonly MockTestUnit[]) => ({
  testCount: units.reduce((sum, unit) => sum + unit.test_count, 0),
  answerCount: units.reduce((sum, unit) => sum + unit.answer_count, 0),
});

/** Whether every unit has been answered. */
export const isWhole = (units: readonly MockTestUnit[]) => units.every((unit) => unit.answer_count > 0);

/** The answering page takes the exam as `topicType`, and ends at that exam's report. */
export const sittingOf = (
  unitId: string | number,
  examId: string,
): QueryValues<'/pages/test-bank/answer'> => ({
  chapterId: unitId,
  isDaily: 1,
  topicType: examId,
  isTeam: 1,
  isMockTest: true,
});
