/*
 * Lists the calls that the app has made to the host. The card remembers the current journal and
 * how many of its entries are listed, and each refresh adds the rest. The time beside a call is
 * therefore when it was listed, not when it was made.
 */
import type { HostCall } from '../types';
import { button, buttons, card, element } from './elements';
import { keepFresh, standIn } from './phone';

const MOST_SHOWN = 200;
const LONGEST_TEXT = 240;
const SECRET = /^(token|sig|authorization)$/i;

/**
 * `JSON.stringify` asks this for each property at whatever depth, so a nested `token` is masked
 * too. A text of 300 characters shows its first 240 and an ellipsis.
 */
function shownValue(key: string, value: unknown) {
  if (SECRET.test(key)) return '••••••';
  return typeof value === 'string' && value.length > LONGEST_TEXT
    ? `${value.slice(0, LONGEST_TEXT)}…`
    : value;
}

const callItem = ({ name, args }: HostCall) =>
  element(
    'li',
    { className: 'call' },
    element('time', {}, new Date().toLocaleTimeString('zh-CN')),
    element('b', {}, name),
    element('p', {}, args.map((argument) => JSON.stringify(argument, shownValue)).join(', ')),
  );

/** Newest first. The list goes on across restarts of the app, each of which begins a new journal. */
export function callsCard() {
  const list = element('ul', {});
  let journal: readonly HostCall[] = [];
  let listed = 0;

  function listNewCalls() {
    for (const call of journal.slice(listed)) list.prepend(callItem(call));
    listed = journal.length;
    // New calls are put in front, so the last child is the oldest.
    while (list.children.length > MOST_SHOWN) list.lastChild?.remove();
  }

  keepFresh(() => {
    listNewCalls();
    const current = standIn()?.calls ?? journal;
    if (current !== journal) [journal, listed] = [current, 0];
  });

  return card('应用对宿主的调用', list, buttons(button('清空', () => list.replaceChildren())));
}
