import { wholeCharacters } from '@/base/wholeCharacters';

/** Letters, and what keyboards put between syllables: blanks of any width and apostrophes. */
const isPinyin = (character = '') => /[a-zü']|[^\S\n]/i.test(character);

/** Where the edit that made `after` of `before` ends in `after`, and how many characters it brought. */
function editOf(before: string, after: string) {
  const shorter = Math.min(before.length, after.length);
  let head = 0;
  while (head < shorter && before[head] === after[head]) head++;
  let tail = 0;
  while (head + tail < shorter && before.at(-1 - tail) === after.at(-1 - tail)) tail++;
  return { end: after.length - tail, added: after.length - tail - head };
}

/**
 * Holds an edit to a length limit. `kept` is within the limit, and is what the box's owner gets. `shown` is longer
 * while the excess may be pinyin that the keyboard has yet to turn into characters: no event tells that apart from
 * finished text, so any Latin letters at the place of the edit count as such.
 */
export function limitEdit(before: string, after: string, limit: number) {
  const excess = after.length - limit;
  if (excess <= 0) return { shown: after, kept: after };

  const edit = editOf(before, after);
  let [start, end] = [edit.end, edit.end];
  while (isPinyin(after[start - 1])) start--;
  while (isPinyin(after[end])) end++;
  const without = (from: number, to: number) => wholeCharacters(after.slice(0, from) + after.slice(to));

  if (end - start >= excess) {
    // New letters give way before those that stood there already.
    const cutEnd = edit.added >= excess && edit.end - start >= excess ? edit.end : end;
    return { shown: after, kept: without(cutEnd - excess, cutEnd) };
  }
  const kept = edit.added >= excess ? without(edit.end - excess, edit.end) : without(limit, after.length);
  return { shown: kept, kept };
}
