import { useEffect } from 'react';

import { addQuestion, askToLeave } from './exitQuestion';
import { isHeld } from './hold';
import { back } from './moves';
import { useOpenPage } from './page';

interface Options {
  /** `always` asks at the member's own ways out also when nothing would be lost, `never` leaves them free. */
  ownWays?: 'always' | 'never';
}

/**
 * For a page that asks `content` before it is left with unsaved work, whichever way: by the bar's arrow, the back key,
 * a link from outside or a move to a tab. The swipe is off meanwhile. The returned function is for a "取消".
 */
export function useExitQuestion(content: string, hasWork: boolean, { ownWays }: Options = {}) {
  const { key } = useOpenPage();
  const guardsWayBack = ownWays ? ownWays === 'always' : hasWork;

  useEffect(() => {
    if (!hasWork && !guardsWayBack) return undefined;
    return addQuestion({ pageKey: key, content, hasWork, guardsWayBack });
  }, [key, content, hasWork, guardsWayBack]);

  return async () => {
    if (isHeld(key)) return;
    if (!hasWork || (await askToLeave({ content }))) back();
  };
}
