import { back } from './moves';
import { usePage } from './page';

/** Ends a picker: calls `deliver`, then closes the page. A second tap on the closing page does neither. */
export function useHandBack() {
  const page = usePage();
  return (deliver?: () => void) => {
    if (!page.isOnTop()) return;
    deliver?.();
    back();
  };
}
