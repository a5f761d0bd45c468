import { goBackLater, type Page } from '@/platform/navigation';

const STAY_MS = 2000;

/** The page stays usable meanwhile. After a second save it still goes back only once. */
export const leaveAfterSave = (page: Page) => void goBackLater(page, STAY_MS);
