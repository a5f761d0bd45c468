import { useRef, useState } from 'react';

import { ignoreSecondTap } from './doubleTap/rule';
import { RequestFailure } from './http';

/**
 * Runs `action` unless it is still running; whatever it awaits, a closing toast too, counts as part of it.
 * A request that gets no response ends it quietly: use `attempt` inside where the member is to be told.
 */
export function useSubmitOnce<Args extends unknown[]>(action: (...args: Args) => Promise<unknown>) {
  const running = useRef(false);
  const [busy, setBusy] = useState(false);

  async function submit(...args: Args) {
    if (running.current) return;
    // The response can come before the second half of a double tap.
    ignoreSecondTap();
    running.current = true;
    setBusy(true);
    await action(...args)
      .catch(unlessUnanswered)
      .finally(() => {
        running.current = false;
        setBusy(false);
      });
  }

  return [submit, busy] as const;
}

function unlessUnanswered(error: unknown) {
  if (!(error instanceof RequestFailure)) throw error;
}
