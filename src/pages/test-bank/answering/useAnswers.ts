import { useState } from 'react';

import type { TestItem } from '@/models/TestItem';
import { toast } from '@/platform/dialogs';
import { observed, useObserved } from '@/platform/observed';
import type { TestAnswer } from '@/store/testBank';

import { afterTap, lettersAt } from '../TestView';

/** By question id. */
export type AnswerCard = Readonly<Record<string, TestAnswer>>;

export interface HandInItem {
  testId: string;
  /** The letter, or several joined by "," in the order in which they were ticked. */
  option: string;
}

const NONE: readonly number[] = [];

export type Answers = ReturnType<typeof createAnswers>;

/** What the member has chosen on this page, and the object that records it. That object stays the same. */
export function useAnswers() {
  const [answers] = useState(createAnswers);
  return [useObserved(answers.card), answers] as const;
}

/** The card holds what is ticked at any moment. So whatever way the member goes on, that is what is handed in. */
function createAnswers() {
  const card = observed<AnswerCard>({});
  let isLocked = false;

  const chosenFor = ({ id }: TestItem) => card.get()[id]?.selectedOptionIndexes ?? NONE;

  /** A question without a tick is open again. */
  function record(testItem: TestItem, selectedOptionIndexes: readonly number[]) {
    const { [testItem.id]: _, ...others } = card.get();
    const [first] = selectedOptionIndexes;
    if (first === undefined) return card.set(others);
    const selectedOptionIndex = testItem.isMultiSelection ? -1 : first;
    card.set({ ...others, [testItem.id]: { testItem, selectedOptionIndex, selectedOptionIndexes } });
  }

  return {
    card,
    chosenFor,

    /** A tap on an option. Returns whether it settled the question; several answers wait for "提交答案". */
    select(question: TestItem, position: number) {
      if (isLocked) return false;
      record(question, afterTap(question, chosenFor(question), position));
      return !question.isMultiSelection;
    },

    /** "提交答案" under a multiple-choice question. Returns whether it has an answer. */
    submit(question: TestItem) {
      if (isLocked) return false;
      const hasTicks = chosenFor(question).length > 0;
      if (!hasTicks) toast('请选择答案后再提交');
      return hasTicks;
    },

    dropTicks: (question: TestItem) => record(question, NONE),

    /** While the card is being handed in: a change then would show without being sent. */
    setLocked(locked: boolean) {
      isLocked = locked;
    },

    handInList: (): HandInItem[] =>
      Object.values(card.get())
        .map(({ testItem, selectedOptionIndexes }) => ({
          testId: testItem.id,
          option: lettersAt(testItem, selectedOptionIndexes).join(','),
        }))
        .sort((one, other) => Number(one.testId) - Number(other.testId)),
  };
}
