/** The server counts this chapter's questions wrongly. */
const MISCOUNTED = { id: '1431', count: 116 };

/** The number of questions to show in place of the server's; `undefined` for nearly every chapter. */
export const correctedCount = (chapterId: string) =>
  chapterId === MISCOUNTED.id ? MISCOUNTED.count : undefined;
