import { User } from '@/models/User';
import { toastSuccess } from '@/platform/dialogs';
import { defineEvent, type Heard } from '@/platform/events';
import { noteChange } from '@/services/changes';

import { appStoreOrders } from './appStoreOrders';
import { type Item, memberId, type Order, type OrderBook } from './orders';
import { wechatOrders } from './wechatOrders';

export type Way = 'wechat' | 'appStore';
export type Outcome = 'paid' | 'cancelled' | 'failed';

/** How the host answers one of its ways to pay: by an event that names no order, or never. */
export interface HostWay {
  paid: Heard<{ receipt?: string } | void>;
  cancelled?: Heard<void>;
  failed: Heard<void>;
}

/** What the members of this device pay for, from the moment when the host gets an order. */
export function createPurchases(hostWays: Record<Way, HostWay>) {
  /** Told when the signed-in member has paid for something. */
  const paid = defineEvent<Item>('paid');
  /** Told when the server knows of a payment too: at once, or later if it was told on WeChat's word. */
  const confirmed = defineEvent<Item>('confirmed');

  const answer: Partial<Record<Way, (outcome?: Outcome) => void>> = {};

  function tellPaid(item: Item, isConfirmed = true) {
    noteChange();
    // The server may know before the host answers, which it need not do at all.
    answer.wechat?.('paid');
    toastSuccess('支付成功');
    paid.tell(item);
    if (isConfirmed) confirmed.tell(item);
  }

  function tellConfirmed(item: Item) {
    noteChange();
    confirmed.tell(item);
  }

  const books: Record<Way, OrderBook> = {
    wechat: wechatOrders({ tellPaid, tellConfirmed }),
    appStore: appStoreOrders(tellPaid),
  };
  /** The host may be the first to speak after a restart. */
  const ready = () => Promise.all([User.ready, books.wechat.ready(), books.appStore.ready()]);

  async function hearPaid(way: Way, receipt = '') {
    await ready();
    const reply = answer[way];
    await books[way].hearPaid(receipt);
    reply?.('paid');
  }

  async function hearUnpaid(way: Way, outcome: Outcome) {
    await ready();
    books[way].hearUnpaid();
    answer[way]?.(outcome);
  }

  for (const way of ['wechat', 'appStore'] as const) {
    const events = hostWays[way];
    events.paid.hear((payload) => void hearPaid(way, payload?.receipt));
    events.cancelled?.hear(() => void hearUnpaid(way, 'cancelled'));
    events.failed.hear(() => void hearUnpaid(way, 'failed'));
  }

  return {
    paid,
    confirmed,

    /**
     * Whether an item is still to be paid. If a payment may have arrived for it, the server is asked first. `isWanted`
     * says whether the member still waits to pay.
     */
    async isOwed(item: Item, isWanted: () => boolean) {
      await ready();
      for (const book of [books.wechat, books.appStore])
        if (!isWanted() || !(await book.isOwed(item, isWanted))) return false;
      return isWanted();
    },

    /**
     * Has `callHost` hand an order over. Resolves with `undefined` when the next one is handed over before the host's
     * reply, which still counts.
     */
    pay(way: Way, order: Pick<Order, 'kind' | 'id' | 'orderId'>, callHost: () => Promise<unknown>) {
      const handedOver = { ...order, memberId: memberId(), at: Date.now() };
      void ready().then(() => books[way].add(handedOver));
      answer[way]?.();
      return new Promise<Outcome | undefined>((resolve) => {
        answer[way] = resolve;
        callHost().catch(() => hearUnpaid(way, 'failed'));
      });
    },

    /** For when the app has come back, or another member has: the server may know more by now. */
    async askAgain() {
      await ready();
      books.wechat.askAgain();
      books.appStore.askAgain();
    },
  };
}
