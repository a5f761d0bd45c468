/*
 * Taps a button whose action runs through `useSubmitOnce`, and watches the loading overlay and the
 * toast while the test backend misbehaves in a chosen way. Fake timers let each test step through
 * the wait, so the moments at which the overlay comes and goes can be checked.
 */
import { screen } from '@testing-library/react-native';

import { delay } from '@/base/delay';
import { Text } from '@/ui/Text';
import { backend, show } from '@testing/app';
import { pass, tap } from '@testing/steps';

import { confirm } from './dialogs';
import { sendHttp } from './http';
import { back, open } from './navigation';
import { useSubmitOnce } from './useSubmitOnce';

const ask = () => sendHttp({ url: '/api/1.0/qa-index' });

function Button({ action }: { action: () => Promise<unknown> }) {
  const [submit] = useSubmitOnce(action);
  return <Text onPress={submit}>提交</Text>;
}

/**
 * A query gives null when nothing is found, so the absence of the overlay can be tested as well.
 */
const overlay = () => screen.queryByTestId('notice:loading');

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('shows that a slow server is waited for, but not while the member is asked', async () => {
  backend().troubles.set('slow');
  // The request starts only after the member confirms, so the second spent on the question must
  // bring no overlay.
  await show(<Button action={async () => (await confirm({ title: '加入' })) && ask()} />);
  await tap('提交');
  await pass(1000);
  expect(overlay()).toBeNull();
  await tap('确定');
  await pass(900);
  expect(overlay()).toBeVisible();
  await pass(3000);
  expect(overlay()).toBeNull();
});

test('shows nothing more once the server has responded, though the action waits for the host', async () => {
  backend().troubles.set('slow');
  // The delay of 60 seconds outlasts the 5.9 that pass here: the action is still running when the
  // overlay has to be gone.
  await show(<Button action={async () => (await ask()) && delay(60_000)} />);
  await tap('提交');
  await pass(900);
  expect(overlay()).toBeVisible();
  await pass(5000);
  expect(overlay()).toBeNull();
});

test('says that no response came, unless its page has been left', async () => {
  backend().troubles.set('html');
  await show(<Button action={ask} />);
  await tap('提交');
  expect(screen.getByText('网络异常，请稍后重试')).toBeVisible();
});

test('covers no other page with its overlay', async () => {
  backend().troubles.set('silent');
  await show(<Button action={ask} />);
  await tap('提交');
  // The action goes on running under the new page, which is why the overlay is expected again
  // after `back`.
  open('/pages/scan/index');
  await pass(1000);
  expect(overlay()).toBeNull();
  back();
  await pass(1000);
  expect(overlay()).toBeVisible();
});
