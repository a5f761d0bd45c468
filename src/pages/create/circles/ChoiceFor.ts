/** What the page publishes in the circle chosen there: the `type` in its query. */
export const ChoiceFor = { post: 1, question: 2, case: 3 } as const;
