/*
 * Drives the web view page through its frame: `post` hands a text and a sender address to the
 * frame's `onMessage`, as a loaded web page would. The tests then look at the current page, the
 * heading, the share controls or the mocked linking calls. The sender is an address on the app's
 * own site unless a test names another, so commands are obeyed by default.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';

import { canOpenExternal, openExternal } from '@/platform/linking';
import { currentPage, open, pageAddress } from '@/platform/navigation';
import { settle, showPage } from '@testing/app';

const BROWSER = '/pages/advanced-web-view/index';
const OWN = 'https://localhost/site/activity';

const showBrowser = (url = OWN) => showPage(pageAddress(BROWSER, { url }));
const frame = () => screen.getByTestId('web-frame', { includeHiddenElements: true });

/**
 * A string goes out as it stands, so that broken JSON can be posted too; anything else is
 * serialised first.
 */
async function post(message: unknown, sender = OWN) {
  const text = typeof message === 'string' ? message : JSON.stringify(message);
  act(() => frame().props.onMessage(text, sender));
  await settle();
}

beforeEach(() => jest.clearAllMocks());

// The own host appears here as a path, as the start of a longer host, as user info, in a query and
// under `file:`.
test.each([
  'https://example.com/localhost',
  'https://localhost.example.com/',
  'https://localhost@example.com/',
  'https://example.com/?https://localhost/',
  'file://localhost/page.html',
  'about:blank',
])('%s gives its title and no command', async (sender) => {
  await showBrowser();
  await post({ type: 3 }, sender);
  // The type is text here, and still counts as the number 5.
  await post({ type: '5', title: '别处' }, sender);
  expect(currentPage().path).toBe(BROWSER);
  expect(screen.getByRole('heading', { name: '别处' })).toBeVisible();
});

test('what is no message, or names no page, changes nothing', async () => {
  await showBrowser();
  for (const text of [
    '',
    '{',
    'null',
    '3',
    '[3]',
    '{"type":9}',
    '{"type":2}',
    '{"type":2,"url":"/nowhere"}',
  ]) {
    await post(text);
  }
  // A tab switch reads its page from `value`, so this one, with only a `url`, names none.
  await post({ type: 4, url: '/pages/tabbar/case' });
  expect(currentPage().path).toBe(BROWSER);
});

test('a covered web page cannot close the page above it', async () => {
  await showBrowser();
  act(() => open('/pages/scan/index'));
  await screen.findByText('扫一扫');
  await post({ type: 3 });
  expect(currentPage().path).toBe('/pages/scan/index');
});

test('the share button needs an address, the share message does not', async () => {
  await showBrowser();
  await post({ type: 6, title: '挑战赛' });
  expect(screen.queryByLabelText('分享')).toBeNull();
  await post({ type: 8 });
  expect(screen.getByText('朋友圈')).toBeOnTheScreen();
  await post({ type: 6, webpageUrl: OWN });
  expect(screen.getByLabelText('分享')).toBeOnTheScreen();
});

test('a scheme is opened only when some app takes it', async () => {
  await showBrowser();
  // Only the first question is answered with no; the second scheme gets the mock's usual answer.
  jest.mocked(canOpenExternal).mockResolvedValueOnce(false);
  await post({ type: 7, scheme: 'unknown://' });
  await post({ type: 7, scheme: 'weixin://' });
  expect(jest.mocked(openExternal).mock.calls).toEqual([['weixin://']]);
});

test('the arrow goes through the web history before it leaves', async () => {
  await showBrowser();
  fireEvent(frame(), 'canGoBackChange', true);
  fireEvent.press(screen.getByLabelText('返回'));
  expect(frame().props.handle.goBack).toHaveBeenCalledTimes(1);
  expect(currentPage().path).toBe(BROWSER);

  fireEvent(frame(), 'canGoBackChange', false);
  fireEvent.press(screen.getByLabelText('返回'));
  expect(currentPage().path).toBe('/pages/tabbar/home');
});

test('a local file is not shown', async () => {
  await showBrowser('file:///data/session.json');
  expect(screen.queryByTestId('web-frame')).toBeNull();
});
