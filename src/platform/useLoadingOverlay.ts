import { useEffect } from 'react';

import { showLoading } from './dialogs';
import { useIsShown } from './navigation';

/** Shows the loading overlay while `isOn` holds and the page is in front. */
export function useLoadingOverlay(isOn: boolean, text?: string, { mask = false } = {}) {
  const isShown = useIsShown();
  useEffect(() => (isOn && isShown ? showLoading({ text, mask }) : undefined), [isOn, isShown, text, mask]);
}
