import { fields, type Fields } from '@/base/fields';

export interface TestOption {
  readonly id: string;
  /** The letter. */
  readonly name: string;
  readonly value: string;
  readonly is_correct: boolean;
}

/** The exam question that a post is about. */
export interface Quiz {
  readonly id: string;
  readonly title: string;
  /** The letters of the right options. */
  readonly correctAnswers: readonly string[];
  readonly options: readonly TestOption[];
}

export const readOptions = (question: Fields): TestOption[] =>
  question.each('test_options', (option) => ({
    id: option.text('id'),
    name: option.text('option_name'),
    value: option.text('option'),
    is_correct: option.count('is_correct') === 1,
  }));

export function readQuiz(json: unknown): Quiz {
  const from = fields(json);
  return {
    id: from.text('id'),
    title: from.text('content'),
    correctAnswers: from.texts('test_corrects'),
    options: readOptions(from),
  };
}
