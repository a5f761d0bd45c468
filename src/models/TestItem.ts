import { fields, type Id } from '@/base/fields';

import { Post } from './Post';
import { readOptions, type TestOption } from './Quiz';
import type { Changes } from './record';
import { TestAnalyze } from './TestAnalyze';

/** One exam question. It is shown and discussed like a post; `isAnswer` here says that the member has answered it. */
export class TestItem extends Post {
  static parseJson = (json: unknown) => new TestItem(json);

  /** Its number in the chapter. */
  readonly index: number;
  readonly options: readonly TestOption[];
  readonly correctAnswers: readonly string[];
  /** The right letter of a question with one answer. */
  readonly test_correct: string;
  readonly isMultiSelection: boolean;
  /** The last right option, or -1. */
  readonly rightOptionIndex: number;
  /** The letters that the member chose. */
  readonly userSelections: readonly string[];
  /** -1 also where several were chosen; judge those by `userSelections` and `correctAnswers`. */
  readonly selectedOptionIndex: number;
  readonly isRight: boolean;
  readonly wrong_count: number;
  readonly analyze: TestAnalyze;
  /** The banks that hold it. */
  readonly test_bank_info: readonly { id: string; name: string; parent: { name: string } }[];
  /** The circle whose question board discusses it. */
  readonly tag_check_info_id: Id;

  constructor(json?: unknown) {
    super(json);
    const from = fields(json);
    const chosen = from.text('user_option');
    Object.assign(this, { title: this.content, isAnswer: chosen !== '' });

    this.index = from.at('test_index_info').count('test_index', 1);
    this.options = readOptions(from);
    this.correctAnswers = from.texts('test_corrects');
    this.test_correct = from.text('test_correct');
    this.isMultiSelection = this.correctAnswers.length > 1;
    this.rightOptionIndex = from.isMissing ? 0 : this.options.findLastIndex((option) => option.is_correct);
    this.userSelections = chosen ? chosen.split(',') : [];
    this.selectedOptionIndex = chosen ? this.options.findIndex((option) => option.name === chosen) : -1;
    this.isRight = this.options[this.selectedOptionIndex]?.is_correct ?? false;
    this.wrong_count = from.count('wrong_count');
    this.analyze = TestAnalyze.parseJson(json);
    this.test_bank_info = from.each('test_bank_info', (bank) => ({
      id: bank.text('id'),
      name: bank.text('name'),
      parent: { name: bank.at('parent').text('name') },
    }));
    this.tag_check_info_id = from.id('tag_check_info_id');
  }

  override with(changes: Changes<TestItem>): this {
    return super.with(changes);
  }
}
