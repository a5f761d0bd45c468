import { useEffect } from 'react';

import { addQuestion, askToLeave } from './exitQuestion';
import { isHeld } from './hold';
import { back } from './moves';
import { useOpenPage } from './page';

interface Options {
  content?: string;
  /** `always` asks at the member's own ways out also when nothing would be lost, `never` leaves them free. */
  ownWays?: 'always' | 'never';
}

/**
 * For a page that would lose what the member has entered while it `hasWork`. Whichever way it is left, by the bar's
 * arrow, the back key, a link from outside or a move to a tab, it asks first. The swipe is off meanwhile. The returned
 * function is for a "取消".
 */
export function useExitQuestion(
  hasWork: boolean,
  { content = '尚未提交，是否退出?', ownWays }: Options = {},
) {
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
