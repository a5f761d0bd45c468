import { defineEvent } from '@/platform/events';

/** The group tab has been pulled down. */
export const groupTabRefresh = defineEvent('TabbarGroupRefresh');
/** Its spinner has gone again. */
export const groupTabRefreshDone = defineEvent('TabbarGroupRefreshDone');
