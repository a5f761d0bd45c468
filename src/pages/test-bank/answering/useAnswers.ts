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

interface Held {
  card: AnswerCard;
  /** Ticks of multiple-choice questions that "提交答案" has not recorded yet. They are never handed in. */
  pending: Readonly<Record<string, readonly number[] | undefined>>;
}

const NONE: readonly number[] = [];

export type Answers = ReturnType<typeof createAnswers>;

/** What the member has chosen on this page, and the object that records it. That object stays the same. */
export function useAnswers() {
  const [answers] = useState(createAnswers);
  return [useObserved(answers.card), answers] as const;
}

function createAnswers() {
  const held = observed<Held>({ card: {}, pending: {} });
  let isLocked = false;

  const chosenFor = ({ id }: TestItem) =>
    held.get().pending[id] ?? held.get().card[id]?.selectedOptionIndexes ?? NONE;

  function record(testItem: TestItem, selectedOptionIndexes: readonly number[]) {
    const { card, pending } = held.get();
    const selectedOptionIndex = testItem.isMultiSelection ? -1 : (selectedOptionIndexes[0] ?? -1);
    held.set({
      card: { ...card, [testItem.id]: { testItem, selectedOptionIndex, selectedOptionIndexes } },
      pending: { ...pending, [testItem.id]: undefined },
    });
  }

  return {
    subscribe: held.subscribe,
    card: { get: () => held.get().card, subscribe: held.subscribe },
    chosenFor,

    /** A tap on an option. Returns whether it answered the question. */
    select(question: TestItem, position: number) {
      if (isLocked) return false;
      const chosen = afterTap(question, chosenFor(question), position);
      const { card, pending } = held.get();
      if (question.isMultiSelection) held.set({ card, pending: { ...pending, [question.id]: chosen } });
      else record(question, chosen);
      return !question.isMultiSelection;
    },

    /** "提交答案" under a multiple-choice question. Returns whether it answered the question. */
    submit(question: TestItem) {
      if (isLocked) return false;
      const chosen = chosenFor(question);
      if (chosen.length === 0) toast('请选择答案后再提交');
      else record(question, chosen);
      return chosen.length > 0;
    },

    dropTicks({ id }: TestItem) {
      const { card, pending } = held.get();
      held.set({ card, pending: { ...pending, [id]: undefined } });
    },

    /** While the card is being handed in: a change then would show without being sent. */
    setLocked(locked: boolean) {
      isLocked = locked;
    },

    handInList: (): HandInItem[] =>
      Object.values(held.get().card)
        .map(({ testItem, selectedOptionIndexes }) => ({
          testId: testItem.id,
          option: lettersAt(testItem, selectedOptionIndexes).join(','),
        }))
        .sort((one, other) => Number(one.testId) - Number(other.testId)),
  };
}
