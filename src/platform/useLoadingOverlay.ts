import { useEffect } from 'react';

import { showLoading } from './dialogs';
import { useIsShown, usePage } from './navigation';

/** Shows the loading overlay while `isOn` holds and the page is in front. */
export function useLoadingOverlay(isOn: boolean, text?: string, { mask = false } = {}) {
  const isShown = useIsShown();
  // A picker that is just closing lies above it, and must not take the overlay along.
  const owner = usePage().key;
  useEffect(
    () => (isOn && isShown ? showLoading({ text, mask, owner }) : undefined),
    [isOn, isShown, text, mask, owner],
  );
}
