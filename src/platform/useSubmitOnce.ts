import { useEffect, useRef, useState } from 'react';

import { toast, withLoadingWhenSlow } from './dialogs';
import { ignoreSecondTap } from './doubleTap/rule';
import { RequestFailure } from './http';

interface SubmitOptions {
  /** The page itself shows that `action` is running, as by a busy button. */
  isShown?: boolean;
}

/**
 * Runs `action` unless it is still running; whatever it awaits, a closing toast too, counts as part of it. The member
 * sees that a slow one is at work, and is told of a request that gets no response.
 */
export function useSubmitOnce<Args extends unknown[]>(
  action: (...args: Args) => Promise<unknown>,
  { isShown = false }: SubmitOptions = {},
) {
  const running = useRef(false);
  const isThere = useRef(true);
  const [busy, setBusy] = useState(false);

  useEffect(() => {
    isThere.current = true;
    return () => {
      isThere.current = false;
    };
  }, []);

  function tellUnanswered(error: unknown) {
    if (!(error instanceof RequestFailure)) throw error;
    if (isThere.current) toast('网络异常，请稍后重试');
  }

  async function submit(...args: Args) {
    if (running.current) return;
    // The response can come before the second half of a double tap.
    ignoreSecondTap();
    running.current = true;
    setBusy(true);
    const work = action(...args)
      .catch(tellUnanswered)
      .finally(() => {
        running.current = false;
        setBusy(false);
      });
    await (isShown ? work : withLoadingWhenSlow(work));
  }

  return [submit, busy] as const;
}
