import { act, fireEvent, screen } from '@testing-library/react-native';
import { RefreshControl } from 'react-native';
import type { WebViewProps } from 'react-native-webview';

import { show } from '@testing/app';

import { openExternal } from '../linking';
import { open } from '../navigation';
import { playPhone } from '../phone';
import { Frame } from './Frame';

const mockReload = jest.fn();
jest.mock('react-native-webview', () => {
  const { createElement, useImperativeHandle } = jest.requireActual<typeof import('react')>('react');
  return {
    WebView: function WebView({ ref, ...props }: WebViewProps & { ref: React.Ref<object> }) {
      useImperativeHandle(ref, () => ({ reload: mockReload }));
      // `renderError` is called at each render, not only after an error, so the failure view and
      // its button are on the screen from the start.
      return createElement('View', { ...props, testID: 'web-view' }, props.renderError?.('', 0, ''));
    },
  };
});

const OWN = 'https://localhost/site/activity';
const FOREIGN = 'https://example.com/';
const SCHEME = 'weixin://dl/chat';

/**
 * Hidden elements count too, since a frame that lies under another page is still asked what it may
 * load.
 */
const view = () => screen.getByTestId('web-view', { includeHiddenElements: true }).props;
const report = (event: string, url: string) => act(() => view()[event]({ nativeEvent: { url } }));
/**
 * Left out, `isTopFrame` reaches `Frame` as undefined and its default of true applies, as on
 * Android.
 */
const mayLoad = (url: string, isTopFrame?: boolean) =>
  view().onShouldStartLoadWithRequest({ url, isTopFrame });

beforeEach(() => jest.clearAllMocks());

test.each([
  [FOREIGN, OWN, true],
  [FOREIGN, 'about:blank', true],
  [FOREIGN, 'file:///cache/guide.pdf', false],
  [OWN, SCHEME, false],
  ['/cache/guide.pdf', 'file:///cache/guide.pdf', true],
  ['/cache/guide.pdf', FOREIGN, false],
])('a frame of %s loads %s: %s', async (address, url, loads) => {
  await show(<Frame address={address} />);
  expect(view().originWhitelist).toEqual(['*']);
  expect(mayLoad(url)).toBe(loads);
});

// The last column counts the apps opened. The start of a load can only take trust away, while a
// finished load sets it either way: beginning to load our site from a foreign one still gives 0,
// finishing gives 1.
test.each<[string, string, () => unknown, number]>([
  ['our site', OWN, () => {}, 1],
  ['another site', FOREIGN, () => {}, 0],
  ['a site to which ours has led', OWN, () => report('onLoadStart', FOREIGN), 0],
  ['a site that has only begun to load ours', FOREIGN, () => report('onLoadStart', OWN), 0],
  ['our site, reached from another', FOREIGN, () => report('onLoad', OWN), 1],
  ['our site under another page', OWN, () => act(async () => open('/pages/login/private')), 0],
])('%s asks for another app', async (_, address, before, opened) => {
  await show(<Frame address={address} />);
  await before();
  mayLoad(SCHEME);
  expect(openExternal).toHaveBeenCalledTimes(opened);
});

test('a frame inside our page opens no app, and no page gets the camera', async () => {
  await show(<Frame address={OWN} />);
  mayLoad(SCHEME, false);
  expect(openExternal).not.toHaveBeenCalled();
  expect(view().mediaCapturePermissionGrantType).toBe('deny');
});

test("a failed load is reported, and the app's failure view loads it again", async () => {
  const onLoadChange = jest.fn();
  await show(<Frame address={OWN} onLoadChange={onLoadChange} />);
  report('onLoadStart', OWN);
  report('onError', OWN);
  expect(onLoadChange.mock.calls).toEqual([['started'], ['failed']]);
  fireEvent.press(screen.getByText('重新加载'));
  expect(mockReload).toHaveBeenCalled();
});

test('a page whose process the system has ended is loaded again', async () => {
  await show(<Frame address={OWN} />);
  report('onContentProcessDidTerminate', OWN);
  expect(mockReload).toHaveBeenCalledTimes(1);

  // An ended render process raises the frame's `key`, which mounts a new view instead of reloading
  // the old one, so the element found afterwards must be another.
  const dead = screen.getByTestId('web-view');
  report('onRenderProcessGone', OWN);
  expect(screen.getByTestId('web-view')).not.toBe(dead);
});

test('on Android a page that scrolls only a box inside it cannot be pulled', async () => {
  // Has to come before `show`, because `Frame` chooses its Android layout while rendering.
  playPhone('android');
  await show(<Frame address={FOREIGN} pullToReload />);
  const canPull = () => screen.UNSAFE_getByType(RefreshControl).props.enabled;
  const scrollTo = (y: number) => act(() => view().onScroll({ nativeEvent: { contentOffset: { y } } }));
  expect(canPull()).toBe(false);
  // An offset of 300 is not the top, so the pull stays off; 0 switches it on, and the next load
  // start switches it off again.
  scrollTo(300);
  expect(canPull()).toBe(false);
  scrollTo(0);
  expect(canPull()).toBe(true);
  report('onLoadStart', OWN);
  expect(canPull()).toBe(false);
});
