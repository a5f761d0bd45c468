import type * as OnPhone from './screen';

/** A browser's window does not turn. */
export const lockPortrait: typeof OnPhone.lockPortrait = () => {};
