import AsyncStorage from '@react-native-async-storage/async-storage';

import { notice, openDialog } from '@/platform/dialogs';
import { defineEvent } from '@/platform/events';
import { Api } from '@/services/api';
import { type ApiResponse, fieldsOf } from '@/services/response';
import { courseIds } from '@preview/backend/seed/courses';
import { documentIds, postIds } from '@preview/backend/seed/ids';
import { findDocument } from '@preview/backend/world/documents';
import { backend, signIn } from '@testing/app';
import { pass, sentTo } from '@testing/steps';

import { createPurchases } from './createPurchases';
import type { Item } from './orders';

const item = <Kind extends Item['kind']>(kind: Kind, id: number) => ({ kind, id: String(id) });
const documents = [item('document', documentIds.priced), item('document', documentIds.locked)] as const;
const courses = [item('course', courseIds.forSale), item('course', courseIds.undated)] as const;
const receiptOf = ({ id }: Item) => ({ receipt: `receipt-course.${id}` });

/** The app from a start to the next one. What the host says to a former run goes unheard. */
function launch() {
  const wechat = {
    paid: defineEvent('paid'),
    cancelled: defineEvent('cancelled'),
    failed: defineEvent('failed'),
  };
  const appStore = { paid: defineEvent<{ receipt?: string }>('paid'), failed: defineEvent('failed') };
  const purchases = createPurchases({ wechat, appStore });
  const told: string[] = [];
  purchases.paid.hear(({ id }) => told.push(id));
  return { wechat, appStore, purchases, told };
}

let app: ReturnType<typeof launch>;

const handOver = async (bought: Item, way: 'wechat' | 'appStore', response: ApiResponse) => {
  const orderId = fieldsOf(response).id('order_id');
  void app.purchases.pay(way, { ...bought, orderId }, async () => {});
  await pass(1);
  /** WeChat tells the server, which may take its time. */
  return () => fetch(fieldsOf(response).text('notify_url'));
};

const payInWechat = async (bought: Item) =>
  handOver(
    bought,
    'wechat',
    await (bought.kind === 'course'
      ? Api.coursePay({ courseId: bought.id })
      : Api.datumDownLoadUrl({ datumId: bought.id })),
  );

const payInAppStore = async (course: Item) =>
  handOver(course, 'appStore', await Api.courseApplePay({ courseId: course.id }));

/**
 * Whether a tap would pay, once the server has been asked for as long as the app does. Asked about an order of which
 * nobody has heard, the member says whether it is paid.
 */
async function isOwed(bought: Item, member: 'has not paid' | 'may have paid' = 'has not paid') {
  const { length } = app.told;
  const owed = app.purchases.isOwed(bought, () => app.told.length === length);
  await pass(10_000);
  const question = openDialog.get();
  if (question?.kind === 'dialog') question.settle(member === 'has not paid');
  return owed;
}

beforeEach(async () => {
  jest.useFakeTimers();
  await signIn();
  findDocument(backend().world, documentIds.locked).price = 9;
  app = launch();
});
afterEach(() => jest.useRealTimers());

test('WeChat has paid, the app restarts, and nothing is owed while the server lags behind', async () => {
  const tellServer = await payInWechat(documents[0]);
  app.wechat.paid.tell();
  await pass(10_000);
  expect(notice.get()?.text).toBe('查询超时，请您稍后刷新页面查看');

  app = launch();
  expect(await isOwed(documents[0])).toBe(false);
  expect(await isOwed(documents[1])).toBe(true);
  expect(app.told).toEqual([]);
  await tellServer();
  expect(await isOwed(documents[0])).toBe(false);
  expect(app.told).toEqual([documents[0].id]);
});

test('some minutes after WeChat’s word, the member decides on a payment that the server still denies', async () => {
  await payInWechat(documents[0]);
  await pass(5 * 60_000);
  app.wechat.paid.tell();
  expect(await isOwed(documents[0])).toBe(false);
  await pass(5 * 60_000);
  backend().troubles.set('html', { path: '/order/status' });
  expect(await isOwed(documents[0], 'may have paid')).toBe(false);
  backend().troubles.clear();
  expect(await isOwed(documents[0], 'may have paid')).toBe(false);
  expect(await isOwed(documents[0], 'has not paid')).toBe(true);
});

test.each([0, 5000])(
  'WeChat says nothing, and the server hears of the payment %d ms after the return',
  async (late) => {
    setTimeout(await payInWechat(courses[0]), late);
    await pass();
    void app.purchases.askAgain();
    // A tap finds out, or else asks the member, who is wrong here.
    expect(await isOwed(courses[0], 'has not paid')).toBe(false);
    expect(app.told).toEqual([courses[0].id]);
  },
);

test.each([
  ['WeChat', 0, () => payInWechat(courses[0])],
  ['WeChat', 60, () => payInWechat(courses[0])],
  ['the App Store', 60, () => payInAppStore(courses[0])],
])(
  '%s says nothing for %d min, and the server knows of no payment: the member decides, once',
  async (_, minutes, pay) => {
    await pay();
    await pass(minutes * 60_000);
    await app.purchases.askAgain();
    await pass(10_000);
    app = launch();
    expect(await isOwed(courses[0], 'may have paid')).toBe(false);
    expect(await isOwed(courses[0], 'has not paid')).toBe(true);
    expect(await isOwed(courses[0], 'may have paid')).toBe(true);
  },
);

test('a payment that the server hears of an hour later is told at the next tap, and not made again', async () => {
  const tellServer = await payInWechat(courses[0]);
  await pass(60 * 60_000);
  await app.purchases.askAgain();
  await pass(10_000);
  await payInWechat(courses[1]);
  await tellServer();
  expect(await isOwed(courses[0])).toBe(false);
  expect(app.told).toEqual([courses[0].id]);
});

test('WeChat’s word on a payment that the server has told of first counts for no older order', async () => {
  await payInWechat(courses[1]);
  const tellServer = await payInWechat(courses[0]);
  await tellServer();
  void app.purchases.askAgain();
  await pass();
  app.wechat.paid.tell();
  await pass(10_000);
  expect(app.told).toEqual([courses[0].id]);
});

test('a payment that the server confirms after a change of account is told to its own member', async () => {
  const tellServer = await payInWechat(courses[0]);
  await tellServer();
  backend().troubles.set('slow', { path: '/kc/course-detail', once: true });
  void app.purchases.askAgain();
  await pass();
  await signIn('admin');
  await pass(20_000);
  expect(app.told).toEqual([]);
  await signIn();
  expect(await isOwed(courses[0])).toBe(false);
  expect(app.told).toEqual([courses[0].id]);
});

test('WeChat’s word on a former member’s order is not told to the next member', async () => {
  await payInWechat(courses[0]);
  await signIn('admin');
  app.wechat.paid.tell();
  await pass();
  expect([app.told, notice.get()]).toEqual([[], undefined]);
});

test.each([0, 1])('of two documents that WeChat may have paid, the server names number %d', async (paid) => {
  const tellServer = [await payInWechat(documents[0]), await payInWechat(documents[1])];
  app.wechat.paid.tell();
  await tellServer[paid]?.();
  await pass(10_000);
  expect(app.told).toEqual([documents[paid]?.id]);
  // One payment pays one of them.
  expect(await isOwed(documents[1 - paid] ?? documents[0])).toBe(true);
});

test('a course and a reward are paid by WeChat’s word, and an older order still asks the server', async () => {
  const tellServer = await payInWechat(documents[0]);
  await payInWechat(courses[0]);
  app.wechat.paid.tell();
  await pass();
  expect(app.told).toEqual([courses[0].id]);

  await handOver(item('reward', 1), 'wechat', await Api.payAdmire({ priceId: 1, postId: postIds.bare }));
  app.wechat.paid.tell();
  await pass();
  expect(app.told).toEqual([courses[0].id, '1']);
  await tellServer();
  await pass(10_000);
  expect(app.told).toEqual([courses[0].id, '1', documents[0].id]);
});

test('a payment that WeChat first called cancelled counts, also after the next order', async () => {
  await payInWechat(courses[0]);
  app.wechat.cancelled.tell();
  await pass();
  app.wechat.paid.tell();
  await pass();
  expect(app.told).toEqual([courses[0].id]);
  await payInWechat(courses[1]);
  expect(await isOwed(courses[0])).toBe(false);
});

test('a reward whose payment comes after that of a newer order says so', async () => {
  await handOver(item('reward', 1), 'wechat', await Api.payAdmire({ priceId: 1, postId: postIds.bare }));
  await payInWechat(courses[0]);
  app.wechat.paid.tell();
  await pass();
  app.wechat.paid.tell();
  await pass();
  expect(app.told).toEqual([courses[0].id, '1']);
});

test('a cancelled order takes no payment once the next has gone out', async () => {
  await payInWechat(courses[0]);
  app.wechat.cancelled.tell();
  await payInWechat(courses[1]);
  app.wechat.paid.tell();
  await pass(10_000);
  expect(app.told).toEqual([courses[1].id]);
  expect(await isOwed(courses[0])).toBe(true);
});

test.each([0, 1])('a receipt for course %d finds its order among two', async (paid) => {
  await payInAppStore(courses[0]);
  await payInAppStore(courses[1]);
  app.appStore.paid.tell(receiptOf(courses[paid] ?? courses[0]));
  await pass();
  expect(app.told).toEqual([courses[paid]?.id]);
  expect(sentTo('/receipts/valid')).toHaveLength(2 - paid);
});

test('a receipt finds its order although the server fails at a likelier one', async () => {
  await payInAppStore(courses[0]);
  await payInAppStore(courses[1]);
  backend().troubles.set('html', { path: '/receipts/valid', once: true });
  app.appStore.paid.tell(receiptOf(courses[0]));
  await pass();
  expect(app.told).toEqual([courses[0].id]);
});

test('a receipt at which the server always fails keeps its own course from being bought for some minutes', async () => {
  await payInAppStore(courses[1]);
  app.appStore.failed.tell();
  await payInAppStore(courses[0]);
  backend().troubles.set('html', { path: '/receipts/valid' });
  app.appStore.paid.tell(receiptOf(courses[0]));
  expect(await isOwed(courses[0])).toBe(false);
  expect(await isOwed(courses[1])).toBe(true);
  await pass(5 * 60_000);
  expect(await isOwed(courses[0], 'may have paid')).toBe(false);
  expect(await isOwed(courses[0], 'has not paid')).toBe(true);
  // A tap asks twice, and the member answers once.
  expect(await isOwed(courses[0], 'may have paid')).toBe(true);

  backend().troubles.clear();
  await app.purchases.askAgain();
  await pass();
  expect(app.told).toEqual([courses[0].id]);
});

test('a receipt at which the server failed for long is tried once more before its course is paid again', async () => {
  await payInAppStore(courses[0]);
  const recover = backend().troubles.set('html', { path: '/receipts/valid' });
  app.appStore.paid.tell(receiptOf(courses[0]));
  await pass(6 * 60_000);
  recover();
  expect(await isOwed(courses[0])).toBe(false);
  expect(app.told).toEqual([courses[0].id]);
});

test('a receipt that comes after the App Store has called its only order failed is for that order', async () => {
  await payInAppStore(courses[0]);
  app.appStore.failed.tell();
  await pass();
  backend().troubles.set('html', { path: '/receipts/valid' });
  app.appStore.paid.tell(receiptOf(courses[0]));
  expect(await isOwed(courses[0])).toBe(false);
  await pass(5 * 60_000);
  expect(await isOwed(courses[0], 'may have paid')).toBe(false);
});

test('a receipt that no order accepts is dropped, and says why', async () => {
  await payInAppStore(courses[0]);
  await payInAppStore(courses[1]);
  app.appStore.paid.tell({ receipt: 'forged' });
  await pass();
  expect(notice.get()?.text).toBe('支付凭证无效');
  await app.purchases.askAgain();
  await pass();
  expect(sentTo('/receipts/valid')).toHaveLength(2);
});

test.each(['refused', 'html'] as const)(
  'a receipt that a %s server has not judged outlives the app and another member, and pays once',
  async (trouble) => {
    await payInAppStore(courses[0]);
    backend().troubles.set(trouble, { path: '/receipts/valid', once: true });
    app.appStore.paid.tell(receiptOf(courses[0]));
    await pass();

    app = launch();
    await signIn('admin');
    await app.purchases.askAgain();
    expect(await isOwed(courses[0])).toBe(true);
    expect(sentTo('/receipts/valid')).toHaveLength(1);

    await signIn();
    await Promise.all([app.purchases.askAgain(), app.purchases.askAgain()]);
    await pass();
    expect(app.told).toEqual([courses[0].id]);
    expect(sentTo('/receipts/valid')).toHaveLength(2);
  },
);

test.each([
  [401, 0],
  [200, 401],
  [200, 403],
  [408, 0],
  [429, 0],
])('a receipt is kept when the server answers %d with the code %d', async (statusCode, code) => {
  await payInAppStore(courses[0]);
  const data = { code, message: '', data: null };
  jest.spyOn(Api, 'appleValid').mockResolvedValueOnce({ statusCode, header: {}, data });
  app.appStore.paid.tell(receiptOf(courses[0]));
  await pass();
  await app.purchases.askAgain();
  await pass();
  expect(app.told).toEqual([courses[0].id]);
});

test('a payment that arrives for a former member waits for them', async () => {
  await payInAppStore(courses[0]);
  await signIn('admin');
  app.appStore.paid.tell(receiptOf(courses[0]));
  await pass();
  expect([app.told, sentTo('/receipts/valid')]).toEqual([[], []]);
  await signIn();
  expect(await isOwed(courses[0])).toBe(false);
  expect(app.told).toEqual([courses[0].id]);
});

test('a receipt stays with the member who was signed in when it came', async () => {
  await payInAppStore(courses[0]);
  app.appStore.failed.tell();
  await signIn('admin');
  await payInAppStore(courses[0]);
  const recover = backend().troubles.set('html', { path: '/receipts/valid' });
  app.appStore.paid.tell(receiptOf(courses[0]));
  await pass(2 * 60_000);
  recover();

  await signIn();
  app = launch();
  // The host may tell of it once more.
  app.appStore.paid.tell(receiptOf(courses[0]));
  await app.purchases.askAgain();
  await pass();
  expect(app.told).toEqual([]);

  await signIn('admin');
  expect(await isOwed(courses[0])).toBe(false);
  expect(app.told).toEqual([courses[0].id]);
});

test('an order whose receipt the server has not judged outlives ten later ones', async () => {
  await payInAppStore(courses[0]);
  const recover = backend().troubles.set('html', { path: '/receipts/valid' });
  app.appStore.paid.tell(receiptOf(courses[0]));
  await pass();
  for (let order = 0; order < 12; order++) await payInAppStore(courses[1]);
  recover();
  await app.purchases.askAgain();
  await pass();
  expect(app.told).toEqual([courses[0].id]);
});

test('another member’s unanswered order keeps a receipt from its own for a minute only', async () => {
  await payInAppStore(courses[0]);
  app.appStore.failed.tell();
  await signIn('admin');
  await payInAppStore(courses[1]);
  await signIn();
  app.appStore.paid.tell(receiptOf(courses[0]));
  await pass();
  expect(sentTo('/receipts/valid')).toEqual([]);

  await pass(60_000);
  expect(await isOwed(courses[0])).toBe(false);
  expect(app.told).toEqual([courses[0].id]);
});

test('a former member’s late receipt says nothing to the next one, and still pays', async () => {
  await payInAppStore(courses[0]);
  app.appStore.failed.tell();
  await signIn('admin');
  await payInAppStore(courses[1]);
  await signIn();
  await pass(60_000);
  app.appStore.paid.tell(receiptOf(courses[1]));
  await pass();
  expect([app.told, notice.get(), sentTo('/receipts/valid').length]).toEqual([[], undefined, 1]);

  await signIn('admin');
  await app.purchases.askAgain();
  await pass();
  expect(app.told).toEqual([courses[1].id]);
});

test('a write that the device refuses is made up for by the next', async () => {
  jest.mocked(AsyncStorage.setItem).mockRejectedValueOnce(new Error('Full'));
  await payInAppStore(courses[0]);
  await payInAppStore(courses[1]);
  app = launch();
  app.appStore.paid.tell(receiptOf(courses[0]));
  await pass();
  expect(app.told).toEqual([courses[0].id]);
});

test('the host fails a payment by its event or by rejecting the call', async () => {
  const noWechat = () => Promise.reject(new Error('No WeChat'));
  const outcome = app.purchases.pay('wechat', { ...courses[0], orderId: 1 }, noWechat);
  expect(await outcome).toBe('failed');
});
