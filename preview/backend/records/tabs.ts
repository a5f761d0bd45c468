import { flag } from './user';

export type TabRow = readonly [title: string, type: number];

/** A list of tabs as every tab operation sends it. */
export const tabRecords = (tabs: readonly TabRow[]) =>
  tabs.map(([message, type], index) => ({ message, type, default: flag(index === 0) }));
