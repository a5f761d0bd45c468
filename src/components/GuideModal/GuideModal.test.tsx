import { fireEvent, screen, waitFor } from '@testing-library/react-native';

import { AuthButton } from '@/components/AuthButton';
import { currentPage } from '@/platform/navigation';
import { store } from '@/store';
import { walletActions } from '@/store/wallet';
import { backend, settle, show, signIn } from '@testing/app';
import { requestsTo } from '@testing/backend';

import { GuideModal } from '.';

/**
 * Shared by the tests, hence cleared before each one; otherwise the counts of calls would add up.
 */
const onClose = jest.fn();
beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());
beforeEach(() => onClose.mockClear());

/**
 * Presses the button twice in a row on purpose: the tests expect a single name in `namesSent`, so
 * the second press must not send again.
 */
async function saveName(name: string, urlType: 0 | 1) {
  await signIn();
  await show(<GuideModal modalType urlType={urlType} onClose={onClose} />);
  fireEvent.changeText(screen.getByPlaceholderText('花名最多五个字'), name);
  fireEvent.press(screen.getByText('取好了'));
  fireEvent.press(screen.getByText('取好了'));
  await settle();
}

const namesSent = () => requestsTo('/update-anon').map(({ body }) => body.anon_name);

// An empty `guidelMessage` falls back to "开始打卡", just as a missing one does.
test('the certification card opens the form and has it come back', async () => {
  await signIn('uncertified');
  await show(<GuideModal guidelMessage="" onClose={onClose} />);
  expect(screen.getByText('完成认证后可开始打卡')).toBeOnTheScreen();
  fireEvent.press(screen.getByText('完成认证'));
  await waitFor(() => expect(currentPage().path).toBe('/pages/profession/index'));
  expect(store.getState().profession.actionType).toBe('3');
  expect(onClose).toHaveBeenCalledTimes(1);
});

test('a saved name leads on to an anonymous post', async () => {
  // Starts from 3, so that the 0 at the end proves a reset and not an untouched default.
  store.dispatch(walletActions.setDakaMoney(3));
  await saveName('夜班猫', 0);
  fireEvent.press(await screen.findByText('视频'));
  // The numbers given to the navigation come back from the page's query as strings.
  await waitFor(() =>
    expect(currentPage()).toEqual({ path: '/pages/create/index', query: { isDebunkType: '1', type: '1' } }),
  );
  expect(namesSent()).toEqual(['夜班猫']);
  expect(store.getState().wallet.dakaMoney).toBe(0);
});

test('a name saved for a comment only closes the card', async () => {
  await saveName('夜班猫', 1);
  expect(onClose).toHaveBeenCalledTimes(1);
  expect(screen.queryByText('图文')).toBeNull();
});

// The blank name fails before any request, the other one at the backend. Both must leave the card
// open with the text as typed, so that the member can correct it or try again.
test.each([
  [' ', '名字不能为空~', []],
  ['夜班猫', '保存匿名失败~', ['夜班猫']],
])('the name %p is not saved: %s', async (name, message, sent) => {
  // Set for the blank name too, where it has no effect because no request is made.
  backend().troubles.set('refused', { path: '/users/update-anon' });
  await saveName(name, 0);
  expect(screen.getByText(message)).toBeOnTheScreen();
  expect(screen.getByDisplayValue(name)).toBeOnTheScreen();
  expect(namesSent()).toEqual(sent);
  expect(onClose).not.toHaveBeenCalled();
});

// The second `signIn` happens while the button is on the screen, so the cover has to follow the
// change of member without a new mount.
test('a button is covered until a login brings a nickname', async () => {
  await signIn('nameless');
  await show(<AuthButton />);
  expect(screen.getByTestId('auth-cover')).toBeOnTheScreen();
  await signIn('certified');
  expect(screen.queryByTestId('auth-cover')).toBeNull();
});
