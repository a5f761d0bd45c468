import { lazyView } from '@/platform/lazyView';
import { loadCode } from '@/platform/loadCode';

// Like a `Sheet`, each rises when it is drawn: `{choosing && <DaySheet … onClose={…} />}`.

const loadSheets = () => loadCode(() => import('./sheets'));

/** One wheel of texts. */
export const OptionSheet = lazyView(async () => (await loadSheets()).OptionSheet);

/** Year, month and day. */
export const DaySheet = lazyView(async () => (await loadSheets()).DaySheet);

/** Several wheels, each of which may depend on those to its left. */
export const WheelSheet = lazyView(async () => (await loadSheets()).WheelSheet);
