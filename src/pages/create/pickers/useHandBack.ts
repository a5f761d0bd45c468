import { back, usePage } from '@/platform/navigation';

/** How a picker ends: it gives its answer and closes. A second tap on the closing page does neither. */
export function useHandBack() {
  const page = usePage();
  return (answer?: () => void) => {
    if (!page.isOnTop()) return;
    answer?.();
    back();
  };
}
