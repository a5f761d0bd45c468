import { px } from '@/platform/size';

// The media blocks are measured on a design that is 750 wide.

export const FULL_WIDTH = 750;
export const MARGIN = 29;
export const GAP = 4;

/** Those units to the phone's own. */
export const scaled = (units: number) => px(units / 2);
