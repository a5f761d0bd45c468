/*
 * Tests the harness in `./app` itself: drawing a component or a whole page, hosted screens beside
 * it, and the clean state between tests. Presses and host calls take effect later, so `settle`
 * comes before the checks.
 */
import { fireEvent, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { Text, View } from 'react-native';

import { useCurrentUser, User } from '@/models/User';
import { toast } from '@/platform/dialogs';
import { host } from '@/platform/host';
import { type PageAddress, currentPage, open, useOpen, useQuery } from '@/platform/navigation';
import { Api } from '@/services/api';
import { store } from '@/store';
import { walletActions } from '@/store/wallet';
import { accounts } from '@preview/accounts';

import { backend, settle, show, showPage, signIn } from './app';

function Greeting({ word }: { word: string }) {
  const { to } = useQuery<PageAddress>();
  const user = useCurrentUser();
  return <Text onPress={() => open('/pages/login/private')}>{`${word} ${to} ${user?.id}`}</Text>;
}

test('a component is shown inside a page, from which it can move on', async () => {
  await signIn('admin');
  await show(<Greeting word="早" />, { to: '病房' });
  screen.rerender(<Greeting word="晚" />);

  // The text joins the new prop, the query and the signed-in user, so finding it shows that a
  // rerender keeps the page around the component.
  fireEvent.press(screen.getByText(`晚 病房 ${accounts.admin.id}`));
  await settle();

  expect(currentPage().path).toBe('/pages/login/private');
  expect(screen.queryByText(/病房/)).toBeNull();
});

test('a hosted screen is drawn above the page', async () => {
  await signIn();
  await showPage('/pages/tabbar/issued');
  const before = JSON.stringify(screen.toJSON());

  void host.showModal('LoginPrivate', {});
  await settle();
  // The hosted screen adds its own tree beside the app's, so the output must grow.
  expect(JSON.stringify(screen.toJSON()).length).toBeGreaterThan(before.length);
});

test('a text outside a Text is refused, also one that comes later', async () => {
  function Count() {
    const [count, setCount] = useState<number>();
    useOpen(() => Promise.resolve(0).then(setCount));
    // `undefined` draws nothing at first; once the promise sets 0, `count && …` yields the bare
    // number 0 inside a View.
    return <View>{count && <Text>{count}</Text>}</View>;
  }
  await expect(show(<Count />)).rejects.toThrow('within a <Text>');
});

// The same body runs twice, so anything the first run leaves behind fails the second run's opening
// checks.
test.each(['first', 'second'])('the %s of two tests finds nothing of the other', async () => {
  expect(User.token).toBeUndefined();
  expect(backend().requests).toEqual([]);
  expect(hostStandIn.calls).toEqual([]);
  expect(store.getState().wallet.dakaMoney).toBe(0);

  store.dispatch(walletActions.setDakaMoney(5));
  await signIn();
  await show(<View />);
  expect(screen.queryByText('上一个')).toBeNull();
  toast('上一个');
  expect(await screen.findByText('上一个')).toBeVisible();
  await Api.accountList();
  // `signIn` asks the backend too, but only `accountList` is counted here.
  expect(backend().requests).toHaveLength(1);
});
