/** What the page of a member's own lists shows: the `enterType` in its query. */
export const PersonalListKind = {
  checkIns: 1,
  questions: 2,
  tipOffs: 3,
  collections: 4,
  ranking: 5,
  cases: 6,
} as const;
