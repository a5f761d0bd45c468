import type { User } from '@/models/User';
import { defineEvent } from '@/platform/events';

/** The mention picker's result for a comment input, which opens it with `isComment` "1". */
export const commentAtUser = defineEvent<User>('EventCommentWrapperAtUser');

const MENTION = /@[^@()\s]+/g;

/** The `at_users` of a text: each picked member's id, as often as the text names them. */
export function collectMentionIds(text: string, picked: readonly User[]): number[] {
  const mentions = text.match(MENTION) ?? [];
  return picked.flatMap(({ id, nickName }) =>
    mentions.filter((mention) => mention === `@${nickName}`).map(() => Number.parseInt(id, 10)),
  );
}
