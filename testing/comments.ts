import { fireEvent, screen, within } from '@testing-library/react-native';

import { tapAndWait } from './steps';

// For tests of comments under fake timers.

/** The field of the writing sheet, while that is shown. */
export const commentField = () => screen.queryByPlaceholderText(/./);

export const typeComment = (text: string) => fireEvent.changeText(screen.getByPlaceholderText(/./), text);

export async function sendComment(text: string) {
  typeComment(text);
  await tapAndWait('发送');
}

/** The row of a top-level comment, or of a reply, that holds these words. */
export function rowWith(words: string | RegExp, kind: 'comment' | 'reply' = 'comment') {
  const row = screen.getAllByTestId(kind).find((each) => within(each).queryByText(words));
  if (!row) throw new Error(`No ${kind} holds ${words}`);
  return within(row);
}
