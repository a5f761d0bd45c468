import { User } from '@/models/User';
import { toast, toastSuccess, withLoading } from '@/platform/dialogs';
import { defineEvent, type Heard } from '@/platform/events';
import { keptList } from '@/platform/keptList';
import { Api } from '@/services/api';
import { accepted, type ApiResponse, attempt, succeeded } from '@/services/response';

import {
  APP_STORE_WORKS_MS,
  askWhetherPaid,
  hasJudged,
  type Item,
  keyOf,
  type Order,
  type Way,
} from './orders';

export type Outcome = 'paid' | 'cancelled' | 'failed';

/** How the host answers one of its ways to pay: by an event that names no order, or never. */
export interface HostWay {
  paid: Heard<{ receipt?: string } | void>;
  cancelled?: Heard<void>;
  failed: Heard<void>;
}

const POLL_EVERY_MS = 2000;
const UNPAID_RESPONSES = 5;
/** After this long the server's "unpaid" counts for more than WeChat's word, which may have been for another order. */
const TRUSTED_MS = 5 * 60_000;
/** How many orders are kept without a payment, which may still come. */
const KEPT_ORDERS = 10;

const memberId = () => User.currentUser?.id ?? '';
const isMine = (order: Order) => order.memberId === memberId();
const isSame = (one: Order, other: Order) => one.at === other.at && keyOf(one) === keyOf(other);

/** The host has said nothing that may be about this order. */
const isAwaited = ({ payments, isGivenUp }: Order) => payments.length === 0 && !isGivenUp;

const isInAppStore = (order: Order) =>
  order.way === 'appStore' && isAwaited(order) && Math.abs(Date.now() - order.at) < APP_STORE_WORKS_MS;

/** When WeChat last reported a payment that may be for this order, or else when the order was handed over. */
const lastWordOn = ({ payments, at }: Order) => Number(payments.at(-1) ?? at);

const without = (order: Order, payment?: string): Order => ({
  ...order,
  payments: order.payments.filter((other) => other !== payment),
});

const withPayment = (order: Order, payment: string): Order => ({
  ...order,
  isGivenUp: false,
  payments: [...without(order, payment).payments, payment],
});

/** Whoever asks about an item while `work` runs for it shares the result. */
function shared(work: (item: Item) => Promise<boolean>) {
  const running = new Map<string, Promise<boolean>>();
  return (item: Item) => {
    const key = `${memberId()} ${keyOf(item)}`;
    const result = running.get(key) ?? work(item).finally(() => running.delete(key));
    running.set(key, result);
    return result;
  };
}

/**
 * What the members of this device pay for. An order outlives its page and the app: it is kept from the moment when the
 * host gets it. Once the host reports a payment that may be for it, it is not paid again until the server has its say.
 */
export function createPurchases(ways: Record<Way, HostWay>) {
  /** The newest first, which the host most likely means. */
  const orders = keptList<Order>('openOrders');
  /** WeChat's word may be the first thing that a restarted app hears. */
  const ready = () => Promise.all([orders.ready(), User.ready]);
  const answer: Partial<Record<Way, (outcome?: Outcome) => void>> = {};
  /** Told when the signed-in member has paid for something. */
  const paid = defineEvent<Item>('paid');
  /** Told when the server has come to know of a payment that was told on WeChat's word. */
  const confirmed = defineEvent<Item>('confirmed');

  /** An order for which `edit` returns `undefined` goes. */
  function change(edit: (order: Order) => Order | undefined) {
    const next = orders.get().flatMap((order) => edit(order) ?? []);
    orders.set(next.filter(({ payments }, place) => place < KEPT_ORDERS || payments.length > 0));
  }

  /** The order is done with, and `payment` was for no other. */
  const settle = (order: Order, payment?: string) =>
    change((other) => (isSame(order, other) ? undefined : without(other, payment)));

  function tell(item: Item) {
    toastSuccess('支付成功');
    paid.tell(item);
  }

  const ordersOf = (item: Item) =>
    orders.get().filter((order) => isMine(order) && keyOf(order) === keyOf(item));

  /** Whether a payment that the host has reported may be for this item. */
  const mayBePaid = (item: Item) => ordersOf(item).some(({ payments }) => payments.length > 0);

  async function isAgreed(order: Order) {
    const isPaid = await askWhetherPaid(order);
    if (isPaid) settle(order, order.payments[0]);
    else if (isPaid === false && Math.abs(Date.now() - lastWordOn(order)) > TRUSTED_MS) settle(order);
    return isPaid && isMine(order);
  }

  /** Asks on a steady beat, whether or not the last response has come. */
  const poll = shared(
    (item) =>
      new Promise((resolve) => {
        let unpaid = 0;
        const timer = setInterval(async () => {
          await Promise.all(ordersOf(item).map(async (order) => (await isAgreed(order)) && end(true)));
          if (!mayBePaid(item) || ++unpaid === UNPAID_RESPONSES) end(false);
        }, POLL_EVERY_MS);

        function end(isPaid: boolean) {
          clearInterval(timer);
          resolve(isPaid);
        }
      }),
  );

  const confirmQuietly = shared(async (item) => {
    const isPaid = await poll(item);
    if (isPaid) tell(item);
    return isPaid;
  });

  async function confirm(item: Item) {
    const isPaid = await withLoading(confirmQuietly(item), { text: '查询支付结果' });
    if (!isPaid && mayBePaid(item)) toast('查询超时，请您稍后刷新页面查看');
    return isPaid;
  }

  const likeliestFor = (receipt: string) => orders.get().find(({ payments }) => payments.includes(receipt));

  /** Tries a receipt with one order after the other, each under its own member. */
  async function redeem(receipt: string, isAwaited: boolean, refusal?: ApiResponse): Promise<void> {
    const order = likeliestFor(receipt);
    if (!order || !isMine(order)) {
      if (isAwaited && refusal) accepted(refusal);
      return;
    }

    const response = await attempt(Api.appleValid({ receipts: receipt, orderId: order.orderId }));
    if (succeeded(response)) {
      settle(order, receipt);
      if (isMine(order)) tell(order);
    } else if (response && hasJudged(response)) {
      change((other) => (isSame(order, other) ? { ...without(other, receipt), isGivenUp: true } : other));
      await redeem(receipt, isAwaited, refusal ?? response);
    } else if (isAwaited) {
      accepted(response);
    }
  }

  let redeeming = Promise.resolve();

  function send(receipt: string, isAwaited: boolean) {
    const next = () => redeem(receipt, isAwaited);
    redeeming = redeeming.then(next, next);
    return redeeming;
  }

  async function hearPaid(way: Way, payment: string) {
    await ready();
    const reply = answer[way];
    if (way === 'wechat') reply?.('paid');
    const candidates = orders.get().filter((order) => order.way === way);
    const likeliest = candidates.find(isAwaited) ?? candidates[0];
    if (!likeliest) return;

    // The host's word is all there is of a reward: the server is not asked about it.
    const isProvable = (order: Order) => order.way === way && order.kind !== 'reward';
    change((order) => {
      if (likeliest.kind === 'reward') return keyOf(order) === keyOf(likeliest) ? undefined : order;
      return isProvable(order) ? withPayment(order, payment) : order;
    });
    if (way === 'appStore') {
      await send(payment, true);
      return reply?.('paid');
    }

    const others = orders.get().filter((order) => isProvable(order) && keyOf(order) !== keyOf(likeliest));
    for (const other of others.filter(isMine)) void confirmQuietly(other);
    if (!isMine(likeliest)) return;
    if (likeliest.kind === 'document') return void confirm(likeliest);
    tell(likeliest);
    if (likeliest.kind === 'course' && (await poll(likeliest))) confirmed.tell(likeliest);
  }

  async function hearUnpaid(way: Way, outcome: Outcome) {
    await ready();
    answer[way]?.(outcome);
    const likeliest = orders.get().find((order) => order.way === way && isAwaited(order));
    if (likeliest) change((order) => (isSame(order, likeliest) ? { ...order, isGivenUp: true } : order));
  }

  for (const way of ['wechat', 'appStore'] as const) {
    const events = ways[way];
    events.paid.hear((payload) => void hearPaid(way, payload ? (payload.receipt ?? '') : String(Date.now())));
    events.cancelled?.hear(() => void hearUnpaid(way, 'cancelled'));
    events.failed.hear(() => void hearUnpaid(way, 'failed'));
  }

  return {
    paid,
    confirmed,

    /** Whether an item is still to be paid. If a payment may have arrived for it, the server is asked first. */
    async isOwed(item: Item) {
      await ready();
      if (ordersOf(item).some(isInAppStore)) {
        toast('上一笔支付正在处理，请稍候');
        return false;
      }
      const order = ordersOf(item).find(({ payments }) => payments.length > 0);
      if (!order) return true;
      if (order.way === 'wechat') return !(await confirm(item)) && !mayBePaid(item);

      const [receipt = ''] = order.payments;
      if (!isMine(likeliestFor(receipt) ?? order)) return true;
      await withLoading(send(receipt, true), { text: '查询支付结果' });
      return false;
    },

    /**
     * Has `callHost` hand an order over. Resolves with `undefined` when the next one is handed over before the host's
     * reply, which still counts.
     */
    pay(order: Pick<Order, 'kind' | 'id' | 'way' | 'orderId'>, callHost: () => Promise<unknown>) {
      const kept = { ...order, memberId: memberId(), at: Date.now(), payments: [] };
      // The App Store's queue may bring a receipt much later, which is lost without its order.
      const mayBePaidYet = ({ way, isGivenUp }: Order) => way === 'appStore' || !isGivenUp;
      void ready().then(() => orders.set([kept, ...orders.get().filter(mayBePaidYet)]));
      answer[order.way]?.();
      return new Promise<Outcome | undefined>((resolve) => {
        answer[order.way] = resolve;
        callHost().catch(() => hearUnpaid(order.way, 'failed'));
      });
    },

    /** Sends the receipts again that the server has not judged. */
    async sendReceipts() {
      await ready();
      const receipts = orders.get().flatMap(({ way, payments }) => (way === 'appStore' ? payments : []));
      for (const receipt of new Set(receipts)) void send(receipt, false);
    },
  };
}
