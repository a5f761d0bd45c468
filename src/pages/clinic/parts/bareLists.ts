/** Loader options of the guideline, pathway and disease lists: they never end, and their page starts the loading. */
export const barePages = { initPage: 1, endless: true, isHandleRefresh: false };

/** `PagedList` props of the same lists. */
export const bareList = { pullDown: false, footer: null, loading: null, empty: null };
