import { record } from './record';

/** One unit of a mock exam: a chapter of questions. */
export class MockTestUnit extends record((from) => ({
  id: from.count('id'),
  name: from.text('name'),
  /** Its exam. */
  pid: from.count('pid'),
  sort: from.count('sort'),
  test_count: from.count('test_count'),
  /** Questions that the member has answered. */
  answer_count: from.count('answer_count'),
  err_count: from.count('err_count'),
  check_info_id: from.count('check_info_id'),
  enable_game: from.count('enable_game'),
  enable_test: from.count('enable_test'),
  extra: from.raw('extra') || '',
  game_pid: from.count('game_pid'),
  game_sort: from.count('game_sort'),
  is_unlock: from.count('is_unlock'),
  origin: from.count('origin'),
  type: from.count('type'),
  user_id: from.count('user_id'),
})) {
  static parseJson = (json: unknown) => new MockTestUnit(json);
}

/** A mock exam as its bank's list keeps it. */
export interface MockTestEntry {
  id: string;
  name: string;
  open_time: string;
  user_rank: number;
  total_rank: number;
  /** Bought: it opens before its time. */
  isPay: boolean;
  testCount: number;
  answerCount: number;
  unitCount: number;
  /** Every unit has an answer. */
  isAnswered: boolean;
}
