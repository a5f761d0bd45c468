/*
 * Opens screens the way the host does, by module name and props, and compares what they tell the
 * host with an expected list in order. Further tests cover a chooser embedded in a page, the
 * update notice, the request for notifications and a close that the host refuses. Timers are fake,
 * so anything that waits moves on through `settle`, `pass` or `waitFor`.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { NativeModules, View } from 'react-native';

import SelectModel from '@/components/SelectModel';
import { showLoading, toast } from '@/platform/dialogs';
import { host, type HostedScreenName, type HostedScreenProps } from '@/platform/host';
import { openExternal } from '@/platform/linking';
import { requestNotification } from '@/utils/notifications/requestNotification';
import { settle, show } from '@testing/app';
import { pass } from '@testing/steps';

// Replaces three settings and keeps the actual rest, so that the update notice has known addresses
// to open.
jest.mock('@/base/settings', () => {
  const actual = jest.requireActual('@/base/settings');
  const stores = {
    appStoreAddress: 'app-store',
    webMarketAddress: 'web-market',
    androidPackage: 'app.vesko',
  };
  return { ...actual, settings: { ...actual.settings, ...stores } };
});

/**
 * Has three entries in `string`, of which a chooser shows two.
 */
const heart = { id: 1, title: '心内科', pid: 4, string: ['一', '二', '三'] };
const child = { id: 2, title: '儿科' };
const selectListStr = JSON.stringify([heart, child]);
const BACK_KEY = 'the back key';

/**
 * Waits for each control before pressing it, since one step may bring up the next. Names match
 * from their start, so a row may carry further text after its title.
 */
async function tap(...names: string[]) {
  for (const name of names) {
    if (name === BACK_KEY) act(() => hostStandIn.pressBackKey());
    else fireEvent.press(await screen.findByRole(/button|checkbox/, { name: new RegExp(`^${name}`) }));
  }
}

const tapClose = async () => fireEvent.press(await screen.findByLabelText('关闭'));

/**
 * An empty page is rendered first, and the host then puts the screen over it.
 */
async function showHosted(name: HostedScreenName, props?: HostedScreenProps) {
  await show(<View />);
  host.showModal(name, props);
  await settle();
}

/** What the screen has asked of the host, in order. */
const told = () =>
  hostStandIn.calls
    .filter(({ name }) => ['transferData', 'closeModal', 'relaunch', 'openAppSettings'].includes(name))
    .map(({ name, args }) => (name === 'transferData' ? args[0] : name));

/**
 * The order matters: `close` first has the host take the screen away and then replies.
 */
const CLOSED = ['closeModal', { event: 'close' }];
const chose = (data: unknown) => ({ event: 'data', page: '', data });

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

// Each row holds a screen, its props, the taps and the expected calls. A repeated tap, as on
// "创建名片", must be answered once. For `RecommendCircleModel`, the second tap on "儿科" takes the
// first back, so the button asks for at least one; the final reply follows the order of the list,
// heart before child, although "儿科" was tapped first.
test.each<[HostedScreenName, HostedScreenProps, string[], (string | object)[]]>([
  [
    'CardGuide',
    {},
    ['创建名片', '创建名片'],
    [{ event: 'navigateTo', page: '/pages/profession/index' }, ...CLOSED],
  ],
  ['SelectModel', { modelType: 'other', selectListStr }, ['心内科', '儿科'], [chose(heart), ...CLOSED]],
  [
    'SelectModel',
    { modelType: 'circle', selectListStr },
    ['请选择', '儿科', '确定'],
    [chose(child), ...CLOSED],
  ],
  [
    'SelectModel',
    { modelType: 'circle', selectListStr, defaultSelect: heart },
    ['确定'],
    [chose(heart), ...CLOSED],
  ],
  ['SelectModel', { modelType: 'circle', selectListStr }, ['请选择', BACK_KEY], CLOSED],
  ['StudyModel', {}, ['去首页'], [{ event: 'switchTab', page: '/pages/tabbar/home' }, 'closeModal']],
  [
    'RecommendCircleModel',
    { selectListStr },
    ['儿科', '儿科', '至少选择1个科室', '儿科', '心内科', '确定'],
    [chose([heart, child].map((circle) => ({ ...circle, isSelected: true })))],
  ],
  ['NewRNVersionModal', {}, ['确定刷新'], ['closeModal', 'relaunch']],
  ['NotificationModal', {}, ['打开通知，实时了解'], ['openAppSettings']],
  ['AlbumSettingsModal', {}, ['去设置', '取消'], ['openAppSettings', 'closeModal']],
])('%s answers the host (case %#)', async (moduleName, props, taps, calls) => {
  await showHosted(moduleName, props);
  await tap(...taps);
  // Strings stand for calls compared by name alone; objects are replies, which also carry the
  // screen's name.
  const expected = calls.map((call) => (typeof call === 'string' ? call : { moduleName, ...call }));
  // Compares the whole list, so a surplus reply fails as well as a missing one.
  await waitFor(() => expect(told()).toEqual(expected));
});

// The flag tells whether a "close" reply follows `closeModal`.
test.each([
  ['CardGuide', true],
  ['SelectModel', true],
  ['AlbumSelect', true],
  ['StudyModel', false],
  ['NotificationModal', false],
] as const)('%s is closed by its icon and says so: %p', async (moduleName, answers) => {
  await showHosted(moduleName);
  await tapClose();
  await waitFor(() =>
    expect(told()).toEqual(['closeModal', ...(answers ? [{ moduleName, event: 'close' }] : [])]),
  );
  expect(hostStandIn.hostedScreens()).toEqual([]);
});

// An empty list, broken JSON and JSON that is no array all count as an empty list. Confirming
// without a choice must neither reply nor close.
test.each(['[]', '{"broken', '{}'])('a chooser given %s says that it is empty and stays', async (text) => {
  await showHosted('SelectModel', { modelType: 'circle', selectListStr: text });
  await tap('暂无选项', '确定');
  expect(await screen.findByText('请选择一项')).toBeOnTheScreen();
  expect(told()).toEqual([]);
});

test('inside a page a chooser calls the page and never the host', async () => {
  const [onSubmit, onClose] = [jest.fn(), jest.fn()];
  await show(
    <SelectModel modelType="other" selectList={[heart]} {...{ selectListStr, onSubmit, onClose }} />,
  );
  // "儿科" is in `selectListStr` alone, so its absence shows that `selectList` wins when both are
  // given.
  expect(['一', '二', '三', '儿科'].filter((text) => screen.queryByText(text))).toEqual(['一', '二']);
  await tap('心内科');
  await waitFor(() => expect(onClose).toHaveBeenCalledTimes(1));
  expect(onSubmit.mock.calls).toEqual([[heart]]);
  expect(told()).toEqual([]);
});

// On Android the brand decides: 0 gets the market address built from the package name, 3 the
// address on the web.
test.each([
  ['ios', 0, 'app-store'],
  ['android', 0, 'market://details?id=app.vesko'],
  ['android', 3, 'web-market'],
] as const)('the update notice on %s, brand %d, opens %s and stays', async (system, phoneBrand, address) => {
  hostStandIn.set({ system, phoneBrand });
  await showHosted('NotificationModal', { type: 'update' });
  await tap('立即更新');
  await waitFor(() => expect(openExternal).toHaveBeenLastCalledWith(address));
  expect(hostStandIn.hostedScreens()).toEqual(['NotificationModal']);
});

test.each([
  [0, [['NotificationModal', { type: 'notification' }]]],
  [1, []],
])('with push permission %d the member is shown %j, but not under a toast', async (pushPermission, shown) => {
  hostStandIn.set({ pushPermission });
  toast('发布成功');
  // Not awaited, because it is still waiting while the toast is up.
  void requestNotification();
  await settle();
  expect(hostStandIn.callsOf('showModal')).toEqual([]);
  // Starts a loading notice and ends it at once by calling the function it returns. With the toast
  // out of the way, permission 0 brings up the modal and 1 does not.
  showLoading()();
  await settle();
  expect(hostStandIn.callsOf('showModal')).toEqual(shown);
});

test('a screen that the host fails to close comes back and can be closed', async () => {
  await showHosted('CardGuide');
  const { VeskoRN } = NativeModules;
  const closeModal = jest
    .fn()
    .mockImplementation(VeskoRN.closeModal)
    .mockRejectedValueOnce(new Error('busy'));
  NativeModules.VeskoRN = Object.create(VeskoRN, { closeModal: { value: closeModal } });
  await tapClose();
  // Gives the failed close time to bring the screen back before it is looked for.
  await pass(600);
  expect(hostStandIn.hostedScreens()).toEqual(['CardGuide']);
  await tapClose();
  await pass(600);
  expect(hostStandIn.hostedScreens()).toEqual([]);
});
