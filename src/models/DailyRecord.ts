import { record } from './record';
import { TestBank } from './TestBank';

/** One daily practice or smart test that the member has handed in. */
export class DailyRecord extends record((from) => ({
  id: from.id('id'),
  /** The chapter that holds its questions. */
  tagId: from.id('tag_id'),
  correctCount: from.text('correct_count') || '0',
  /** In percent. */
  correctRate: from.text('correct_rate') || '0',
  /** Check-in days up to it. */
  days: from.text('days') || '0',
  testBank: TestBank.parseJson(from.raw('test_bank')),
  testBankId: from.id('test_bank_id'),
  testCount: from.text('test_count'),
  /** The day alone. */
  createdAt: from.text('created_at').replace(/ .*/, ''),
  userId: from.id('user_id'),
  videoTagType: from.id('video_tag_type'),
})) {
  static parseJson = (json: unknown) => new DailyRecord(json);
}
