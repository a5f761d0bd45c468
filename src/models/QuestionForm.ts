// How the composer for questions and experiences is opened.

/** The query's `pageType`. */
export const QuestionFormKind = { experience: 1, question: 2, testQuestion: 3 } as const;

/** The query's `from`: where the form leads once its post is published. Any other value leads to the home tab. */
export const QuestionFormExit = { opener: 1, circleQuestions: 9 } as const;
