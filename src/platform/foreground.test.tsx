/*
 * Plays a run of app states to a page and compares what it hears, with the page in front or
 * covered. The context value decides whether the hook listens at all.
 */
import { act, render } from '@testing-library/react-native';
import type { AppStateStatus } from 'react-native';

import { useForeground } from './foreground';
import { ShownContext } from './navigation/page';
import { playedAppState } from './playedAppState';

function Listener({ heard }: { heard: string[] }) {
  useForeground({ onLeave: () => heard.push('left'), onReturn: () => heard.push('returned') });
  return null;
}

// Only "background" counts as leaving, so "inactive" followed by "active" is silent, and a second
// "background" adds nothing to the first "left".
test.each<[string, boolean, AppStateStatus[], string[]]>([
  ['a visit to another app', true, ['inactive', 'background', 'inactive', 'active'], ['left', 'returned']],
  ['nothing of a moment of being inactive', true, ['inactive', 'active'], []],
  ['a repeated state once', true, ['background', 'background'], ['left']],
  ['nothing while it is covered', false, ['background', 'active'], []],
])('a page hears %s', (_, isShown, states, expected) => {
  const heard: string[] = [];
  render(
    <ShownContext value={isShown}>
      <Listener heard={heard} />
    </ShownContext>,
  );
  act(() => states.forEach((state) => playedAppState.tell(state)));
  expect(heard).toEqual(expected);
});
