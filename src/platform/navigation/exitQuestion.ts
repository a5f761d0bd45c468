import { useEffect } from 'react';

import { color } from '@/base/tokens';

import { confirm } from '../dialogs';
import { useBackKey } from './backKey';
import { back } from './moves';

/** The questions of the open pages, the newest last. */
let questions: readonly { content: string }[] = [];

const askToLeave = (content: string) =>
  confirm({ title: '提示', content, confirmText: '退出', confirmColor: color.teal });

/**
 * For a page that would lose what the member has done in it: the back key asks `content` before it closes the page,
 * and so does the returned function, for the bar's arrow. Without `content` the page is left at once.
 */
export function useExitQuestion(content: string | undefined) {
  async function leave() {
    if (!content || (await askToLeave(content))) back();
  }
  useBackKey(leave, content !== undefined);

  useEffect(() => {
    if (content === undefined) return undefined;
    const question = { content };
    questions = [...questions, question];
    return () => {
      questions = questions.filter((other) => other !== question);
    };
  }, [content]);
  return leave;
}

/** To be asked before a move that the member has not made on these pages, and that closes all of them. */
export async function mayCloseAll() {
  const newest = questions.at(-1);
  return !newest || askToLeave(newest.content);
}
