import { useRef } from 'react';

import type { TestBank } from '@/models/TestBank';
import { useHide, usePage } from '@/platform/navigation';

type Act = (bank: TestBank) => unknown;

/** Calls `act` with the bank, which a slow line may bring only after the tap. */
export type WithBank = (act: Act) => unknown;

/**
 * Of the taps that come before the bank only the last one counts, and none once the member has gone elsewhere, be it to
 * the chooser in the same page.
 */
export function useBankTaps(bank: TestBank, needBank: () => Promise<TestBank | undefined>): WithBank {
  const page = usePage();
  const lastTap = useRef<Act>(undefined);
  useHide(() => {
    lastTap.current = undefined;
  });

  return async (act) => {
    if (bank.id) return act(bank);
    lastTap.current = act;
    const known = await needBank();
    // The pause lets the page draw the bank and ask for its daily summary, which `act` may need.
    if (known && (await page.isOnTopAfter(0))) lastTap.current?.(known);
  };
}
