/** What a report is on: the `reportType` in its query. */
export const ReportType = { handIn: 1, chapter: 2, wrongBook: 3, daily: 4 } as const;

/** The `pageType` of a report that is opened again, and not straight after its hand-in. */
export const EARLIER_REPORT = 1;
