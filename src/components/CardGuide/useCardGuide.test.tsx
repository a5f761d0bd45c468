/*
 * Checks when the certification gate lets an action go on and which guide it shows otherwise.
 * `Gated` is a minimal page around the hook: its button calls `goOn` only if `checkCertified`
 * returns true, so the tests read the outcome from that mock and from the guide on the screen.
 */
import { screen } from '@testing-library/react-native';

import { currentPage } from '@/platform/navigation';
import { store } from '@/store';
import { Button } from '@/ui/Button';
import { show, signIn } from '@testing/app';
import { tap, tapAndWait } from '@testing/steps';

import { type Gate, useCardGuide } from './useCardGuide';

const goOn = jest.fn();
beforeEach(() => jest.useFakeTimers());
// `goOn` is shared by all tests, so its calls are cleared for the next count.
afterEach(() => {
  jest.useRealTimers();
  goOn.mockClear();
});

function Gated({ gate, overrides }: { gate?: Gate; overrides?: Gate }) {
  const [checkCertified, cardGuide] = useCardGuide(gate);
  return (
    <>
      <Button title="回答" onPress={() => checkCertified(overrides) && goOn()} />
      {cardGuide}
    </>
  );
}

// The option counts only when no user is signed in. An uncertified user has a definite false,
// which `??` keeps, so the last row is stopped in spite of it.
test.each<['certified' | 'uncertified' | undefined, boolean, boolean]>([
  [undefined, false, false],
  [undefined, true, true],
  ['certified', false, true],
  ['uncertified', true, false],
])('account %s with passesWithoutUser %s goes on: %s', async (account, passesWithoutUser, passes) => {
  if (account) await signIn(account);
  await show(<Gated gate={{ passesWithoutUser }} />);
  await tap('回答');
  expect(goOn).toHaveBeenCalledTimes(passes ? 1 : 0);
  expect(screen.queryAllByText('创建名片')).toHaveLength(passes ? 0 : 1);
});

test('the sheet leads to the certification, with the action type stored', async () => {
  await signIn('uncertified');
  await show(<Gated gate={{ actionType: '4' }} />);
  await tap('回答');
  await tapAndWait('创建名片');
  expect(currentPage().path).toBe('/pages/profession/index');
  expect(store.getState().profession.actionType).toBe('4');
  // A guide inside the page navigates by itself and sends the host no reply.
  expect(hostStandIn.callsOf('transferData')).toEqual([]);
});

test('one action can ask for another guide than its page', async () => {
  await signIn('uncertified');
  // The overrides are spread over the gate, so `modal` replaces `sheet` for this one action.
  await show(<Gated gate={{ guide: 'sheet' }} overrides={{ guide: 'modal', guidelMessage: '加入小组' }} />);
  await tap('回答');
  expect(screen.getByText(/完成认证后可加入小组/)).toBeOnTheScreen();
});
