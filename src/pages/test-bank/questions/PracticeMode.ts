/** The ways to work through a chapter. Pages pass the code in the query key `mode`. */
export const PracticeMode = { ContinuousMode: 0, SingleMode: 1, TestMode: 2, AnalysisMode: 3 } as const;

export type PracticeMode = (typeof PracticeMode)[keyof typeof PracticeMode];
