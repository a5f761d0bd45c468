import { delay } from '@/base/delay';
import { color } from '@/base/tokens';

import { confirm } from '../dialogs';
import type { Undo } from '../events';
import { observed, useObserved } from '../observed';
import { currentStack, hostedPages } from './front';
import { isHeld } from './hold';
import { pageKeyOf } from './stack';

const LOOKS_AGAIN_AFTER_MS = 100;

export interface ExitQuestion {
  pageKey: string;
  content: string;
  /** Closing the page would lose something. */
  hasWork: boolean;
  /** The bar's arrow, the back key and the swipe ask. */
  guardsWayBack: boolean;
}

/** The questions of the open pages, the newest last. */
const questions = observed<readonly ExitQuestion[]>([]);

export function addQuestion(question: ExitQuestion): Undo {
  questions.set([...questions.get(), question]);
  return () => questions.set(questions.get().filter((other) => other !== question));
}

export const askToLeave = ({ content }: Pick<ExitQuestion, 'content'>) =>
  confirm({ title: '提示', content, confirmText: '退出', confirmColor: color.teal });

const guardOf = (pageKey: string | undefined, among: readonly ExitQuestion[]) =>
  among.findLast((question) => question.pageKey === pageKey && question.guardsWayBack);

/** What the arrow, the back key and the swipe of a page ask first. */
export const questionOf = (pageKey: string | undefined) => guardOf(pageKey, questions.get());

export const useIsGuarded = (pageKey: string) => guardOf(pageKey, useObserved(questions)) !== undefined;

export const hasWork = (pageKey: string) =>
  questions.get().some((question) => question.pageKey === pageKey && question.hasWork);

/** Once its work is sent or given up, a page is closed without a question. */
export function forgetWork(pageKeys: readonly string[]) {
  questions.set(questions.get().filter(({ pageKey }) => !pageKeys.includes(pageKey)));
}

/** After a change of account: the next member is asked nothing about what the former one has entered. */
export const forgetAllWork = () => questions.set([]);

/** Asks before a move closes pages with unsaved work: once for all of them, in the words of the newest. */
export async function mayClose(pageKeys: readonly string[]) {
  // A form that is being sent may yet be refused, or need no question any more.
  while (pageKeys.some(isHeld)) await delay(LOOKS_AGAIN_AFTER_MS);
  const newest = questions.get().findLast(({ pageKey, hasWork }) => hasWork && pageKeys.includes(pageKey));
  if (newest && !(await askToLeave(newest))) return false;
  forgetWork(pageKeys);
  return true;
}

/** To be asked before a link from outside shows a tab, and before the account is left. */
export const mayCloseAll = () =>
  mayClose([...currentStack().map(pageKeyOf), ...hostedPages().map(({ key }) => key)]);
