import { useEffect } from 'react';

import { type Page, useClose, useIsShown, usePage } from '@/platform/navigation';
import { store } from '@/store';
import { testBankActions } from '@/store/testBank';

import type { ChapterDetails } from '../questions/useChapterDetails';
import type { AnswerCard } from './useAnswers';

/** The answering page whose practice the store holds. A push can open a second one above it. */
let owner: Page | undefined;

function storePractice(page: Page, card: AnswerCard, details: ChapterDetails | undefined) {
  // An answer can be taken back, and the store removes no single one.
  const isLeftOver = (id: string) => !(id in card);
  if (owner !== page || Object.keys(store.getState().testBank.answerCard).some(isLeftOver))
    store.dispatch(testBankActions.clearAnswer());
  owner = page;

  const { answerCard, chapter } = store.getState().testBank;
  for (const [id, entry] of Object.entries(card)) {
    if (answerCard[id] !== entry) store.dispatch(testBankActions.answerOneTest(entry));
  }
  if (details && details.chapter !== chapter) {
    store.dispatch(testBankActions.chooseDirectory(details.directory));
    store.dispatch(testBankActions.chooseChapter(details.chapter));
  }
}

function dropPractice(page: Page) {
  if (owner !== page) return;
  owner = undefined;
  store.dispatch(testBankActions.clearAnswer());
}

/** Copies the card and chapter of the answering page in front into the store, for the page of the remaining questions. */
export function useStoredPractice(card: AnswerCard, details: ChapterDetails | undefined) {
  const page = usePage();
  const isShown = useIsShown();
  useEffect(() => {
    if (isShown) storePractice(page, card, details);
  }, [page, isShown, card, details]);
  useClose(() => dropPractice(page));
}
