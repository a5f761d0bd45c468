import { useEffect } from 'react';

import { delay } from '@/base/delay';
import { color } from '@/base/tokens';

import { confirm } from '../dialogs';
import { useBackKey } from './backKey';
import { isAnyHeld } from './hold';
import { back } from './moves';
import { useHoldCheck } from './page';

const LOOKS_AGAIN_AFTER_MS = 100;

/** The questions of the open pages that would lose something, the newest last. */
let questions: readonly { content: string }[] = [];

const askToLeave = (content: string) =>
  confirm({ title: '提示', content, confirmText: '退出', confirmColor: color.teal });

/**
 * For a page that asks `content` before it is left, by the back key and by the returned function, which is for its
 * own ways out. Without `content` it is left at once. `hasWork` says whether its closing would lose anything: links
 * from outside then ask too.
 */
export function useExitQuestion(
  content: string | undefined,
  hasWork: boolean,
  { takesBackKey = true }: { takesBackKey?: boolean } = {},
) {
  const isHeld = useHoldCheck();

  async function leave() {
    if (isHeld()) return;
    if (!content || (await askToLeave(content))) back();
  }
  useBackKey(leave, content !== undefined && takesBackKey);

  useEffect(() => {
    if (!content || !hasWork) return undefined;
    const question = { content };
    questions = [...questions, question];
    return () => {
      questions = questions.filter((other) => other !== question);
    };
  }, [content, hasWork]);
  return leave;
}

/** To be asked before a move that the member has not made on these pages, and that closes all of them. */
export async function mayCloseAll() {
  // A form that is being sent may yet be refused, or need no question any more.
  while (isAnyHeld()) await delay(LOOKS_AGAIN_AFTER_MS);
  const newest = questions.at(-1);
  return !newest || askToLeave(newest.content);
}
