import { fields, type Fields } from '@/base/fields';

/** A question's place and state on an answer card. A `TestItem` is one too. */
export interface TestCell {
  readonly id: string;
  /** The number shown. */
  readonly index: number;
  readonly isAnswer: boolean;
  readonly isRight: boolean;
}

/** `test_status` is 1 for right and -1 for wrong; any other value counts as unanswered. */
function stateOf(from: Fields) {
  const status = from.count('test_status');
  return { isAnswer: Math.abs(status) === 1, isRight: status === 1 };
}

/** Reads one row of `chapterTestStatusList` or `dailyTestStatusList`. */
export function readStatusCell(json: unknown): TestCell {
  const from = fields(json);
  return { id: from.text('relation_id'), index: from.count('test_index'), ...stateOf(from) };
}

/** The cells of a hand-in's report, numbered from 1; none when it has no `list`. */
export const cellsOfReport = (report: unknown): TestCell[] =>
  fields(report)
    .each('list', (entry) => ({ id: entry.text('test_id'), ...stateOf(entry) }))
    .map((cell, position) => ({ ...cell, index: position + 1 }));

export const isWrong = (cell: TestCell) => cell.isAnswer && !cell.isRight;
