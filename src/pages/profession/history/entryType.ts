/** The two kinds of history entries, as the server numbers them. */
export const WORK = '1';
export const EDUCATION = '2';

export type EntryType = typeof WORK | typeof EDUCATION;
