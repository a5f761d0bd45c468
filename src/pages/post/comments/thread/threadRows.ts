import type { Comment } from '@/models/Comment';

const SHOWN_FOLDED = 2;
/** Few, because the list draws some twenty new rows before it has learnt how tall they are. */
const REPLIES_IN_A_ROW = 5;

/** A comment with its first replies or, with `firstReply`, further replies of it from that place on. */
export interface ThreadRow {
  comment: Comment;
  firstReply?: number;
}

/** The same rows for the same record, so that the list redraws only those of a changed comment. */
const known = new WeakMap<Comment, ThreadRow[]>();

/** Many opened replies take several rows of the list, which has views only for those in sight. */
export function rowsOfThread(comment: Comment): ThreadRow[] {
  const before = known.get(comment);
  if (before) return before;
  const rows: ThreadRow[] = [{ comment }];
  const opened = comment.isOpenAllChildComment ? comment.children.length : 0;
  for (let firstReply = REPLIES_IN_A_ROW; firstReply < opened; firstReply += REPLIES_IN_A_ROW) {
    rows.push({ comment, firstReply });
  }
  known.set(comment, rows);
  return rows;
}

export function repliesIn({ comment: { children, isOpenAllChildComment }, firstReply = 0 }: ThreadRow) {
  return isOpenAllChildComment
    ? children.slice(firstReply, firstReply + REPLIES_IN_A_ROW)
    : children.filter(({ isJustWritten }, place) => place < SHOWN_FOLDED || isJustWritten);
}

/** Whether the next row of the list holds more of this row's replies. */
export const goesOn = ({ comment, firstReply = 0 }: ThreadRow) =>
  comment.isOpenAllChildComment && firstReply + REPLIES_IN_A_ROW < comment.children.length;
