/** Which questions the analysis page steps through: the `type` in its query. */
export const AnalysisType = {
  /** Those of the hand-in stored last. */
  report: 3,
  /** Those that the opener has left in the store. */
  stored: 4,
  /** Those of a paper: a daily, a smart or a team test, or one unit of a mock exam. */
  paper: 5,
  /** Those of a chapter, as with any other value. */
  chapter: 6,
} as const;
