export const endsAsQuestion = (title: string) => /[?？]$/.test(title.trim());

/** Takes out the first of each kind only. */
export const withoutQuestionMark = (title: string) => title.replace('？', '').replace('?', '');

export const lacksQuestionMark = (title: string) => title.trim() !== '' && !endsAsQuestion(title);

export const withQuestionMark = (title: string) => (lacksQuestionMark(title) ? `${title}?` : title);
