import { SafeAreaFooter } from '@/components/PagedList';

/** Loader options of the guideline, pathway and disease lists: they never end, and their page starts the loading. */
export const barePages = { endless: true, isHandleRefresh: false };

/** `PagedList` props of the same lists: no spinner, empty state or words at the end. */
export const bareList = { pullDown: false, footer: <SafeAreaFooter />, loading: null, empty: null };
