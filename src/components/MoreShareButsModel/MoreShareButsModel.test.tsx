/*
 * Presses the targets of the share sheet and checks what reaches the host, how often a success is
 * announced and how the sheet closes. Most tests go through `choose`, which runs the sheet inside
 * a page and then unmounts it. Events emitted afterwards therefore show that the watch for a
 * result outlives the sheet. The last test opens it as a hosted screen instead, where answers go
 * back through `transferData`.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';

import { askHostedScreen } from '@/platform/host';
import { settle, show } from '@testing/app';

import MoreShareButsModel from '.';
import { EventShareSuccess } from './shareResults';

const card = { type: '0', title: '夜班', path: '/pages/tabbar/home?type=topic&id=1' };
const webPage = { type: '1', title: '指南', webpageUrl: 'https://example.com', thumbImageUrl: 'a.png' };

/**
 * One listener serves the whole file, so its count is cleared before each test.
 */
const announced = jest.fn();
EventShareSuccess.hear(announced);

beforeEach(() => {
  jest.useFakeTimers();
  announced.mockClear();
});
afterEach(() => {
  // Ends the checks that outlive the sheet.
  act(() => jest.runOnlyPendingTimers());
  jest.useRealTimers();
});

async function pass(ms: number) {
  act(() => jest.advanceTimersByTime(ms));
  await settle();
}

/**
 * The second press proves that one choice acts and closes once, even when tapped twice.
 */
async function choose(target: string, props: ComponentProps<typeof MoreShareButsModel>) {
  const onClose = jest.fn();
  await show(<MoreShareButsModel showTimeline="1" showPoster="1" onClose={onClose} {...props} />);
  fireEvent.press(screen.getByText(target));
  fireEvent.press(screen.getByText(target));
  await pass(300);
  expect(onClose).toHaveBeenCalledTimes(1);
  screen.rerender(<></>);
}

// The last column counts what is announced on sending alone: one for a WeChat web page, none for a
// mini app or QQ. Moments get the web page form even for a card of type "0", without its empty
// thumbnail.
test.each([
  ['微信好友', card, 'wechatShareMiniApp', card, 0],
  ['微信好友', webPage, 'wechatShareWebpage', { ...webPage, scene: 0 }, 1],
  ['朋友圈', { ...card, thumbImageUrl: '' }, 'wechatShareWebpage', { ...card, scene: 1 }, 1],
  ['QQ', webPage, 'qqShareWebpage', { ...webPage, scene: 0 }, 0],
  ['QQ空间', webPage, 'qqShareWebpage', { ...webPage, scene: 1 }, 0],
])('%s sends %j once, through %s', async (target, options, call, sent, announcements) => {
  await choose(target, { options: Object.freeze({ ...options }) });
  expect(hostStandIn.callsOf(call)).toStrictEqual([[sent]]);
  expect(announced).toHaveBeenCalledTimes(announcements);
  expect(hostStandIn.callsOf('transferData')).toEqual([]);
});

// Each count includes the announcement made on sending. An absence of 6000 ms adds one, 2000 and
// 12,000 ms add none, and under the unlocking title 100 ms are enough.
test.each([
  ['', 2000, 1],
  ['', 6000, 2],
  ['', 12_000, 1],
  ['分享一下解锁资料', 100, 2],
])('under the title "%s", %i ms in WeChat give %i announcements', async (largeTitle, away, times) => {
  await choose('朋友圈', { options: webPage, largeTitle });
  hostStandIn.emit('EventWechatShareBegin');
  await pass(away);
  hostStandIn.emit('EventWechatShareEnd');
  // The repeated end must not count as a second return.
  hostStandIn.emit('EventWechatShareEnd');
  expect(announced).toHaveBeenCalledTimes(times);
});

// QQ counts by its answer: status 0 after 5000 ms does, status 1 or an answer after 11,000 ms does
// not.
test.each([
  [0, 5000, 1],
  [1, 5000, 0],
  [0, 11_000, 0],
])('QQ answering %i after %i ms gives %i announcements', async (status, away, times) => {
  await choose('QQ', { options: webPage });
  await pass(away);
  hostStandIn.emit('EventQQShareComplete', { status });
  expect(announced).toHaveBeenCalledTimes(times);
});

test('without flags and without QQ only the friend is offered', async () => {
  hostStandIn.set({ offersQQ: false });
  await show(<MoreShareButsModel options={card} onClose={jest.fn()} />);
  expect(screen.getAllByText(/微信好友|朋友圈|保存海报|QQ/)).toHaveLength(1);
});

test('the text form replaces the options', async () => {
  await choose('微信好友', { options: webPage, optionsStr: JSON.stringify(card) });
  expect(hostStandIn.callsOf('wechatShareMiniApp')).toEqual([[card]]);
});

test('in a page the poster is asked of the page', async () => {
  const onClickPoster = jest.fn();
  await choose('保存海报', { options: card, onClickPoster });
  expect(onClickPoster).toHaveBeenCalledTimes(1);
  expect(hostStandIn.callsOf('closeModal')).toEqual([]);
});

// The poster gives two events, its own and then the closing one, but the promise settles with the
// first.
test.each([
  ['保存海报', ['onClickPoster', 'close']],
  ['分享到', ['close']],
])('hosted, a tap on %s answers %j', async (words, events) => {
  await show(<></>);
  const answer = askHostedScreen('MoreShareButsModel', { options: card, showPoster: '1' });
  await settle();
  fireEvent.press(await screen.findByText(words));
  await pass(300);
  expect((await answer).event).toBe(events[0]);
  expect(hostStandIn.callsOf('transferData')).toMatchObject(events.map((event) => [{ event }]));
  expect(hostStandIn.hostedScreens()).toEqual([]);
});
