/** What the global search looks for: the `type` in the query of its pages. */
export const SearchKind = { all: 1, questions: 2, documents: 3 } as const;
