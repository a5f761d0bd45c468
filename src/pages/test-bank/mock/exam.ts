import { fields } from '@/base/fields';
import { type MockTestEntry, MockTestUnit } from '@/models/MockTestUnit';
import type { QueryValues } from '@/platform/navigation';
import { Api } from '@/services/api';
import { type ApiResponse, fieldsOf, succeeded } from '@/services/response';

export type Exam = ReturnType<typeof readExam>;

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

/** `testUnit`, where an exam without units counts as its own single unit. Its details are that unit. */
export async function requestExam(id: string): Promise<ApiResponse> {
  const response = await Api.testUnit({ directory_id: id });
  const { json } = fieldsOf(response);
  if (!succeeded(response) || readExam(json).units.length > 0) return response;

  const details = await Api.testUnit_details({ chapter_id: id });
  if (!succeeded(details)) return details;
  const { chapter, test_count, answer_count } = fieldsOf(details).json;
  const data = { ...json, chapter: [{ ...fields(chapter).json, test_count, answer_count }] };
  return { ...response, data: { ...response.data, data } };
}

export const totalsOf = (units: readonly MockTestUnit[]) => ({
  testCount: units.reduce((sum, unit) => sum + unit.test_count, 0),
  answerCount: units.reduce((sum, unit) => sum + unit.answer_count, 0),
});

/** Whether every unit has been answered. */
export const isWhole = (units: readonly MockTestUnit[]) => units.every((unit) => unit.answer_count > 0);

/** The exam as its bank's list keeps it. */
export function entryOf(exam: Exam): MockTestEntry {
  const { units, createdOn: _, ...facts } = exam;
  return { ...facts, ...totalsOf(units), unitCount: units.length, isAnswered: isWhole(units) };
}

/** The unit to be answered next; the first one again once all are. */
export const nextUnit = (units: readonly MockTestUnit[]) =>
  units.find((unit) => unit.answer_count <= 0) ?? units[0];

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
