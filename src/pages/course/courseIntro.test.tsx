/*
 * Tests the course introduction and all that follows a purchase, on Android through WeChat and on
 * iOS through the App Store. The simulated host stays silent about a payment until hostSays gives
 * its event, so each test sets the moment of success or failure. On Android the server hears of
 * the payment apart from the phone, through tellServer; on iOS it hears by the receipt that the
 * app sends. Counting the orders sent and the calls to the host shows that nothing is ordered or
 * charged twice.
 */
import { act, screen } from '@testing-library/react-native';

import type { Lesson } from '@/models/Course';
import { User } from '@/models/User';
import { notice } from '@/platform/dialogs';
import { currentPage, open } from '@/platform/navigation';
import { loginEnded } from '@/services/request';
import { askToLogInAgain } from '@/utils/account/endedLogin';
import { accounts } from '@preview/accounts';
import { chapterIds, courseIds } from '@preview/backend/seed/courses';
import { courseOrders } from '@preview/backend/world/courses';
import { backend, showPage, signIn } from '@testing/app';
import { onlyList, reachEnd } from '@testing/lists';
import { goBack, pass, sentTo, tap, tapAndWait } from '@testing/steps';

const INTRO = '/pages/course/courseIntro';
const BUY = /^购买课程¥/;
const RECEIPT = { receipt: `receipt-course.${courseIds.forSale}` };

/**
 * For each system, the request that makes the order and the host call that starts the payment.
 * They are counted apart, since an order may be made and no payment follow.
 */
const ways = {
  android: { path: '/kc/course-pay', call: 'wechatPay' },
  ios: { path: '/kc/course-apple-pay', call: 'payForProduct' },
} as const;

async function showCourse(id: number, system: keyof typeof ways = 'android') {
  // Must be set before the page is shown and the purchase begins; 'silence' leaves the outcome to
  // hostSays.
  hostStandIn.set({ system, payment: 'silence' });
  await showPage(`${INTRO}?courseId=${id}`);
  await pass();
}

async function hostSays(...event: Parameters<typeof hostStandIn.emit>) {
  act(() => hostStandIn.emit(...event));
  await pass();
}

/** WeChat tells the server of the payment, which may be later than it tells the phone. */
async function tellServer() {
  // Uses the latest payment, so one must have been started: without a call there is nothing to
  // take apart, and this throws.
  const [order] = hostStandIn.callsOf('wechatPay').at(-1) as [{ notify_url: string }];
  await fetch(order.notify_url);
}

beforeEach(async () => {
  jest.useFakeTimers();
  await signIn();
});

afterEach(async () => {
  // Or the next test's member would be asked about an order of which nothing was heard.
  await hostSays('EventWechatPayCancel');
  jest.useRealTimers();
});

// A bought course leads to the full chapter, the others to its trial lessons. There the tabs
// travel as one string joined by commas, which is empty for a chapter without tabs.
test.each([
  [courseIds.bought, '心力衰竭', 'chapterDetail', { chapterId: String(chapterIds.heartFailure) }],
  [courseIds.forSale, '血气分析', 'trialClass', { navTitle: '精讲,习题' }],
  [courseIds.forSale, '胸部影像', 'trialClass', { navTitle: '' }],
])('in course %d the chapter %s opens %s', async (id, title, page, query) => {
  await showCourse(id);
  await tap('章节目录');
  await tap(title);
  await pass(600);
  expect(currentPage()).toMatchObject({ path: `/pages/course/${page}`, query: { title, ...query } });
});

// The price proves that the page has loaded; without it the missing texts would prove nothing.
test('a course without dates and counts shows none', async () => {
  await showCourse(courseIds.undated);
  expect(screen.getByText('购买课程¥9.9')).toBeOnTheScreen();
  expect(screen.queryByText(/年|节课|已更新/)).toBeNull();
});

describe.each(['android', 'ios'] as const)('on %s', (system) => {
  const { path, call } = ways[system];

  test.each(['refused', 'html'] as const)('an order that is %s pays nothing', async (trouble) => {
    await showCourse(courseIds.forSale, system);
    backend().troubles.set(trouble, { path });
    await tap(BUY);
    expect([notice.get()?.text, hostStandIn.callsOf(call)]).toEqual(['生成订单失败', []]);
  });

  // The answer to the order comes only after the page is gone. By then neither a notice nor a
  // payment may follow.
  test('no payment starts once the page has been left', async () => {
    await showCourse(courseIds.forSale, system);
    backend().troubles.set('slow', { path });
    await tap(BUY);
    await goBack();
    await pass(20_000);
    expect([notice.get(), hostStandIn.callsOf(call)]).toEqual([undefined, []]);
  });

  // The second tap sends no order by itself, so the count is still 1. On Android it brings up a
  // question, and going on from there makes the second order; on iOS the count stays at 1.
  test('a silent host lets touches pass after 8 s, and a failure ends the purchase', async () => {
    await showCourse(courseIds.forSale, system);
    await tap(BUY);
    expect(notice.get()).toMatchObject({ text: '支付中', mask: true });
    await pass(8000);
    // WeChat may never answer, and is asked again. The App Store still works, and could charge twice.
    expect(notice.get()?.text).toBe(system === 'ios' ? '支付中' : undefined);
    await tap(BUY);
    expect(sentTo(path)).toHaveLength(1);
    if (system === 'android') await tapAndWait('没有付款，继续');
    expect(sentTo(path)).toHaveLength(system === 'ios' ? 1 : 2);

    await hostSays(system === 'ios' ? 'EventIAPPayFail' : 'EventWechatPayFail');
    expect(notice.get()).toMatchObject({ kind: 'text', text: '支付失败' });
  });
});

test('a purchase whose login has ended says only that', async () => {
  loginEnded.hear(askToLogInAgain);
  await showCourse(courseIds.forSale);
  // A set keeps each text once, in the order first seen. A message about a failed order would turn
  // up as an extra entry between the others.
  const told = new Set<string | undefined>();
  notice.subscribe(() => told.add(notice.get()?.text));
  // Spoilt only after the page has loaded, so that the purchase is the first to meet the ended
  // login.
  User.token = 'dead';
  await tap(BUY);
  await pass(600);
  expect([...told]).toEqual(['支付中', undefined, '登录已失效，请重新登录']);
});

test.each(['android', 'ios'] as const)(
  'on %s a course that was bought elsewhere meanwhile is not ordered',
  async (system) => {
    await showCourse(courseIds.forSale, system);
    const { id: buyerId } = accounts.certified;
    // Added after the page was shown, so the page still offers the course when it is tapped. The
    // tap must find out that it is bought, and change the button instead of ordering.
    courseOrders(backend().world).push({ id: 1, courseId: courseIds.forSale, buyerId, isPaid: true });
    await tap(BUY);
    expect(screen.getByText('查看课程')).toBeVisible();
    expect([notice.get(), sentTo(ways[system].path)]).toEqual([undefined, []]);
  },
);

// The app remembers a payment until the server agrees, so each test that pays has a member and a course of its own.

test('a course that was paid is not ordered again while the server still offers it', async () => {
  await showCourse(courseIds.undated);
  await tap(BUY);
  await hostSays('EventWechatPaySuccess');
  expect(currentPage().path).toBe('/pages/course/paySuccess');
  await goBack();
  await tap(BUY);
  expect(notice.get()?.text).toBe('查询支付结果');
  // Long enough for the question to the server to run out of time, as tellServer is never called
  // here.
  await pass(10_500);
  expect(notice.get()?.text).toBe('查询超时，请您稍后刷新页面查看');
  expect(sentTo(ways.android.path)).toHaveLength(1);
});

test('a course is offered no more once the server has come to know that it is paid', async () => {
  await signIn('sub');
  await showCourse(courseIds.undated);
  await tap(BUY);
  await hostSays('EventWechatPaySuccess');
  await goBack();
  // The phone knows of the payment but the server does not yet, so the course is still offered.
  // After tellServer the button changes by itself, with no notice and no other page.
  expect(screen.getByText(BUY)).toBeVisible();
  await tellServer();
  await pass(2000);
  expect(screen.getByText('查看课程')).toBeVisible();
  expect([notice.get(), currentPage().path]).toEqual([undefined, INTRO]);
});

test.each(['android', 'ios'] as const)(
  'on %s the lessons that led to a purchase are all open once the server has heard of it',
  async (system) => {
    await signIn('sub');
    hostStandIn.set({ system, payment: 'silence' });
    await showPage(`/pages/course/trialClass?chapterId=${chapterIds.threePages}`);
    await pass();
    // Loads the second and third page of the list, so that the count below covers lessons from all
    // three and a refresh of the first page alone would not pass.
    for (let page = 2; page <= 3; page++) await reachEnd();
    const lockedCount = () => onlyList().data.filter(({ isLocked }: Lesson) => isLocked).length;

    await tapAndWait('购买后学习');
    await tap(BUY);
    if (system === 'android') await hostSays('EventWechatPaySuccess');
    else await hostSays('EventIAPPaySuccess', { receipt: `receipt-course.${courseIds.bought}` });
    // Back from the success page to the introduction, and from there to the trial lessons.
    await goBack();
    await goBack();
    if (system === 'android') {
      // On Android the lessons stay locked until the server hears of the payment. On iOS the
      // receipt has already been checked with it, so none is locked on return.
      expect(lockedCount()).toBe(23);
      await tellServer();
      await pass(20_000);
    }
    expect(lockedCount()).toBe(0);
  },
);

// One delay is short and one far longer than a check for a payment lasts, to show that the page of
// bought courses still catches up after a minute. The chapters must be missing before tellServer,
// or their coming would prove nothing.
test.each([
  [3, 'nameless'],
  [60, 'uncertified'],
] as const)(
  'the chapters of a bought course appear when the server hears of the payment %d s later',
  async (seconds, account) => {
    await signIn(account);
    await showCourse(courseIds.forSale);
    await tap(BUY);
    await hostSays('EventWechatPaySuccess');
    await tap('查看课程');
    await pass(seconds * 1000);
    expect(currentPage().path).toBe('/pages/course/myCourse');
    expect(screen.queryByText('呼吸专题')).toBeNull();
    await tellServer();
    await pass(20_000);
    expect(screen.getByText('呼吸专题')).toBeVisible();
  },
);

// The first payment is still open when a new page of the same course sends a second order. Its
// success arrives while that order is unanswered, so the host must have been called just once.
test.each([
  ['android', 'sub', () => hostSays('EventWechatPaySuccess')],
  ['ios', 'uncertified', () => hostSays('EventIAPPaySuccess', RECEIPT)],
] as const)(
  'on %s a payment that arrives during a second order stops that one',
  async (system, account, arrive) => {
    await signIn(account);
    await showCourse(courseIds.forSale, system);
    await tap(BUY);
    await goBack();
    act(() => open(INTRO, { courseId: courseIds.forSale }));
    await pass(600);
    backend().troubles.set('slow', { path: ways[system].path });
    await tap(BUY);
    await arrive();
    await pass(4000);
    expect(hostStandIn.callsOf(ways[system].call)).toHaveLength(1);
    expect(currentPage().path).toBe('/pages/course/paySuccess');
  },
);

test('a purchase that the App Store still works on is not started again from a new page', async () => {
  await signIn('sub');
  await showCourse(courseIds.undated, 'ios');
  await tap(BUY);
  await goBack();
  act(() => open(INTRO, { courseId: courseIds.undated }));
  await pass(600);
  await tap(BUY);
  expect(notice.get()?.text).toBe('上一笔支付正在处理，请稍候');
  expect(hostStandIn.callsOf('payForProduct')).toHaveLength(1);

  // The failure frees the course for another purchase, and the next tap reaches the host as its
  // second call.
  await hostSays('EventIAPPayFail');
  await tap(BUY);
  expect(hostStandIn.callsOf('payForProduct')).toHaveLength(2);
  // Ends the second purchase as well, because afterEach cancels a WeChat payment and not one of
  // the App Store.
  await hostSays('EventIAPPayFail');
});

// The receipt is refused once and kept. The second tap sends it again instead of ordering, so
// there is one order although the button was tapped twice.
test('a receipt that a busy server turned away is sent again, with one order', async () => {
  await signIn('admin');
  await showCourse(courseIds.undated, 'ios');
  backend().troubles.set('refused', { path: '/receipts/valid', once: true });
  await tap(BUY);
  await hostSays('EventIAPPaySuccess', { receipt: `receipt-course.${courseIds.undated}` });
  expect(notice.get()?.text).toBe('系统繁忙，请稍后再试');
  await tap(BUY);
  expect(notice.get()?.text).toBe('支付成功');
  expect(sentTo(ways.ios.path)).toHaveLength(1);
});

// With the page closed, success is told by a notice alone, and the home page stays in front.
test('a receipt that comes after the page has closed is checked, and opens no page', async () => {
  await signIn('main');
  await showCourse(courseIds.forSale, 'ios');
  await tap(BUY);
  await goBack();
  await hostSays('EventIAPPaySuccess', RECEIPT);
  expect(notice.get()).toMatchObject({ kind: 'success', text: '支付成功' });
  await pass(600);
  expect(currentPage().path).toBe('/pages/tabbar/home');
});

// A receipt found invalid is dropped, so the next tap makes a new order, the second. Were it kept,
// the tap would send it again and the count would stay at 1.
test('a refused receipt says why and is not kept', async () => {
  await signIn('noMobile');
  await showCourse(courseIds.forSale, 'ios');
  await tap(BUY);
  await hostSays('EventIAPPaySuccess', { receipt: 'forged' });
  expect(notice.get()?.text).toBe('支付凭证无效');
  await tap(BUY);
  expect(sentTo(ways.ios.path)).toHaveLength(2);
});

// The first member's receipt gets an unusable answer and is kept. The second member's purchase
// must not send it, so the checks stay at 1. When the first member returns, a tap checks it and
// opens the success page; the orders are then 2, one for each member.
test('an unanswered check waits for its own member', async () => {
  await signIn('nameless');
  await showCourse(courseIds.forSale, 'ios');
  backend().troubles.set('html', { path: '/receipts/valid', once: true });
  await tap(BUY);
  await hostSays('EventIAPPaySuccess', RECEIPT);

  await signIn('admin');
  await tap(BUY);
  await hostSays('EventIAPPayFail');
  expect(sentTo('/receipts/valid')).toHaveLength(1);

  await signIn('nameless');
  await tap(BUY);
  await pass(600);
  expect(currentPage()).toMatchObject({ query: { type: '2', title: '呼吸 & 危重症：血气与读片' } });
  expect(sentTo(ways.ios.path)).toHaveLength(2);
});
