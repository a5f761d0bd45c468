import { act, fireEvent, screen } from '@testing-library/react-native';
import { type ReactElement, useEffect, useState } from 'react';
import { BackHandler, Platform, Text } from 'react-native';

import { show, SHOWN_PATH } from '@testing/app';
import { dragIn, goBack, happen, pass, tap, touchIn } from '@testing/steps';

import {
  AbovePage,
  asAddress,
  back,
  currentPage,
  goBackLater,
  open,
  PageScroll,
  replace,
  useAskAgain,
  useBackKey,
  useHide,
  useOpen,
  usePage,
  useReachBottom,
  useShow,
} from '.';
import { actionSheet, showLoading, toast } from '../dialogs';
import { host } from '../host';
import { pressBackKey } from './backKey';

const HELP = '/pages/test-bank/help';
const WALLET = '/pages/wallet/index';

beforeEach(() => jest.useFakeTimers());
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

/** Draws the element in a page that lies on another one, so that there is somewhere to go back to. */
async function showAbove(element: ReactElement) {
  await show(<></>);
  await happen(() => replace(HELP));
  screen.rerender(element);
  await happen(() => open(asAddress(SHOWN_PATH)));
}

test('a page hears each show and hide, and keeps its state under another', async () => {
  const heard: string[] = [];
  function Counter() {
    const [taps, setTaps] = useState(0);
    useShow(() => heard.push(`show ${taps}`));
    useHide(() => heard.push(`hide ${taps}`));
    return <Text onPress={() => setTaps(taps + 1)}>加一</Text>;
  }
  await showAbove(<Counter />);
  await tap('加一');
  await happen(() => open(WALLET));
  await happen(back);
  await happen(back);

  expect(heard).toEqual(['show 0', 'hide 1', 'show 1', 'hide 1']);
});

test.each([
  ['goes back from a page that is still in front', () => {}, HELP],
  ['leaves a page that has come on top alone', () => open(WALLET), WALLET],
  ['closes nothing more after the member has gone back', () => [back(), open(WALLET)], WALLET],
])('a late step %s', async (_, meanwhile, endsAt) => {
  function Saved() {
    const page = usePage();
    useOpen(() => goBackLater(page, 1000));
    return null;
  }
  await showAbove(<Saved />);
  await happen(meanwhile);
  await pass(1000);

  expect(currentPage().path).toBe(endsAt);
});

test('a page is no longer in front once another has been asked for, while that one still loads', async () => {
  let isOnTop = () => false;
  function Covered() {
    ({ isOnTop } = usePage());
    return null;
  }
  await showAbove(<Covered />);
  expect(isOnTop()).toBe(true);
  act(() => open('/pages/person/settings'));
  expect([currentPage().path, isOnTop()]).toEqual([SHOWN_PATH, false]);
});

test('overlay and question go with their page, a toast stays', async () => {
  await showAbove(<></>);
  const answered = jest.fn();
  await happen(() => [showLoading({ text: '保存中' }), actionSheet([{ label: '放弃' }]).then(answered)]);
  expect(screen.getByText('保存中')).toBeOnTheScreen();

  await happen(() => open(WALLET));
  expect(screen.queryByText(/保存中|放弃/)).toBeNull();
  expect(answered).toHaveBeenCalledWith(undefined);

  await happen(() => [toast('已保存'), back()]);
  expect(screen.getByText('已保存')).toBeOnTheScreen();
});

test.each([
  [100, SHOWN_PATH, 1],
  [1000, SHOWN_PATH, 2],
  [100, WALLET, 2],
])('opening a page again %i ms later, by a touch on %s, makes %i of it', async (pause, touched, count) => {
  await showAbove(<></>);
  await happen(() => open(WALLET), pause);
  touchIn(touched);
  await happen(() => open(WALLET));
  await happen(back);

  expect(currentPage().path).toBe(count === 2 ? WALLET : SHOWN_PATH);
});

test('what a page lacks is asked for again when the member comes back or drags, and only by the page in front', async () => {
  const asked = jest.fn();
  function Lacking() {
    useAskAgain(asked);
    return null;
  }
  const reasons = () => asked.mock.calls.splice(0).flat();
  const leaveAndReturn = () => happen(() => [hostStandIn.leaveApp(), hostStandIn.returnToApp()]);
  await showAbove(<Lacking />);
  expect(reasons()).toEqual([]);

  touchIn(SHOWN_PATH);
  dragIn(SHOWN_PATH);
  await leaveAndReturn();
  expect(reasons()).toEqual(['drag', 'return']);

  await happen(() => open(WALLET));
  dragIn(WALLET);
  await leaveAndReturn();
  expect(reasons()).toEqual([]);
  await goBack();
  expect(reasons()).toEqual(['show']);
});

test('only the page in front takes the back key', async () => {
  const taken = jest.fn();
  function Form() {
    useBackKey(taken);
    return null;
  }
  await showAbove(<Form />);
  await happen(() => open(WALLET));
  await happen(pressBackKey);
  expect(taken).not.toHaveBeenCalled();

  await happen(pressBackKey);
  expect(taken).toHaveBeenCalledTimes(1);
  expect(currentPage().path).toBe(SHOWN_PATH);
});

test.each([
  ['is off while a page takes the back key', false, false, 1],
  ['stays on for a page that says so', true, false, 0],
  ['is off while a page is held all the same', true, true, 1],
])("the iPhone's swipe back %s", async (_, keepsSwipeBack, isHeld, blocked) => {
  function Form() {
    const page = usePage();
    const [asksFirst, setAsksFirst] = useState(true);
    useBackKey(jest.fn(), asksFirst, { keepsSwipeBack });
    useEffect(() => (isHeld && asksFirst ? page.hold() : undefined), [page, asksFirst]);
    return <Text onPress={() => setAsksFirst(false)}>保存</Text>;
  }
  const screensWithoutSwipe = () =>
    screen.UNSAFE_queryAllByProps({ gestureEnabled: false }).filter(({ type }) => typeof type === 'string');
  await showAbove(<Form />);
  expect(screensWithoutSwipe()).toHaveLength(blocked);

  await tap('保存');
  expect(screensWithoutSwipe()).toHaveLength(0);
});

test("Android's back key on a hosted page goes to the host, and leaves the page below alone", async () => {
  const listeners: (() => unknown)[] = [];
  jest.replaceProperty(Platform, 'OS', 'android');
  jest.spyOn(BackHandler, 'addEventListener').mockImplementation((_, listener) => {
    listeners.unshift(listener as () => unknown);
    return { remove() {} };
  });
  const handToHost = jest.spyOn(BackHandler, 'exitApp');
  await showAbove(<></>);
  await happen(() => host.showModal('TestGameIndex'));
  await happen(() => listeners.some((listener) => listener()));

  expect(currentPage().path).toBe(SHOWN_PATH);
  expect(handToHost).toHaveBeenCalledTimes(1);
});

test.each([
  ['a short page pulled down', 800, [-20, -60, 0], 0],
  ['a long page scrolled half-way', 2000, [300, 600], 0],
  ['a long page scrolled to its end', 2000, [1160, 1200], 1],
  ['a long page that returns to its end', 2000, [1200, 600, 1200], 2],
])('how often the bottom is reached by %s', async (_, height, offsets, times) => {
  const reached = jest.fn();
  function Long() {
    useReachBottom(reached);
    return (
      <PageScroll>
        <Text>正文</Text>
      </PageScroll>
    );
  }
  await show(<Long />);
  for (const y of offsets) {
    fireEvent.scroll(screen.getByText('正文'), {
      nativeEvent: { contentOffset: { y }, contentSize: { height }, layoutMeasurement: { height: 800 } },
    });
  }

  expect(reached).toHaveBeenCalledTimes(times);
});

test('a hosted page closes when the app moves on, a prompt stays', async () => {
  await showAbove(<></>);
  await happen(() => [host.showModal('StudyModel'), host.showModal('TestGameIndex')]);
  await happen(() => open(WALLET));
  expect(hostStandIn.hostedScreens()).toEqual(['StudyModel']);

  await happen(() => host.showModal('TestGameRank'));
  await happen(back);
  expect(hostStandIn.hostedScreens()).toEqual(['StudyModel']);
  expect(currentPage().path).toBe(WALLET);
});

test.each([
  ['in the page', (broken: ReactElement) => broken],
  ['in a sheet above it', (broken: ReactElement) => <AbovePage>{broken}</AbovePage>],
])('a fault in drawing %s is said, and the page can be tried again', async (_, place) => {
  const quiet = jest.spyOn(console, 'error').mockImplementation(() => {});
  const data = { isBroken: true };
  function Fragile() {
    if (data.isBroken) throw new Error('broken');
    return <Text>好了</Text>;
  }
  await showAbove(place(<Fragile />));
  expect(screen.getByText('没有加载出来，检查一下网络')).toBeVisible();

  data.isBroken = false;
  await tap('重新加载');
  expect(screen.getByText('好了')).toBeVisible();
  quiet.mockRestore();
});
