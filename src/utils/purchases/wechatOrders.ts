import { delay } from '@/base/delay';
import { Course } from '@/models/Course';
import { toast, withLoading } from '@/platform/dialogs';
import { keptList } from '@/platform/keptList';
import { Api } from '@/services/api';
import { attempt, dataOf } from '@/services/response';

import {
  ASKING,
  confirmUnpaid,
  hasJudged,
  isMine,
  isWithin,
  isYes,
  type Item,
  keyOf,
  type Order,
  type OrderBook,
  SETTLING_MS,
} from './orders';

interface WechatOrder extends Order {
  /**
   * - `open`: WeChat has not answered. It never does when the member leaves it by the app switcher.
   * - `reported`: WeChat has reported a payment of which the server does not know yet.
   * - `doubtful`: for some minutes the server has known of no payment. It is asked again before the item is paid.
   * - `settled`: the server knows of the payment. WeChat may still report it.
   * - `unpaid`: WeChat or the member has said so. WeChat may still report a payment until the next order.
   */
  state: 'open' | 'reported' | 'doubtful' | 'settled' | 'unpaid';
  /** When it came into this state. */
  at: number;
}

const POLL_EVERY_MS = 2000;
const POLLS = 5;
/** A page may already be waiting for a course that the server is slow to hand out. */
const ASK_LATER_MS = 20_000;

const isSame = (one: Order, other: Order) => one.orderId === other.orderId && keyOf(one) === keyOf(other);

/** `undefined` when the server does not say. */
async function askWhetherPaid({ kind, id, orderId }: Order) {
  const isCourse = kind === 'course';
  const response = await attempt(
    isCourse ? Api.courseDetail({ courseId: id }) : Api.orderStatus({ orderId }),
  );
  if (!hasJudged(response)) return undefined;
  return isCourse ? Course.parseJson(dataOf(response)).isBought : isYes(dataOf(response));
}

interface News {
  tellPaid: (item: Item, isConfirmed?: boolean) => void;
  /** The server has come to know of a course's payment, which was told on WeChat's word. */
  tellConfirmed: (item: Item) => void;
}

/** Orders for WeChat Pay, which tells the server of each payment: the server has the last word on them. */
export function wechatOrders({ tellPaid, tellConfirmed }: News): OrderBook {
  /** The newest first, which WeChat most likely means. */
  const orders = keptList<WechatOrder>('wechatOrders');

  const isAwaited = ({ state }: WechatOrder) => state === 'open' || state === 'reported';
  const isUnclear = (order: WechatOrder) => isAwaited(order) || order.state === 'doubtful';
  /** Its item is not paid again until the server has had time to hear of the reported payment. */
  const holdsUpNext = ({ state, at }: WechatOrder) => state === 'reported' && isWithin(SETTLING_MS, at);

  /** The member's orders, or those for one item. */
  const own = (item?: Item) =>
    orders.get().filter((order) => isMine(order) && (!item || keyOf(order) === keyOf(item)));
  const awaited = (item?: Item) => own(item).filter(isAwaited);
  const unclear = (item?: Item) => own(item).filter(isUnclear);

  function move(moved: readonly (WechatOrder | undefined)[], state: WechatOrder['state']) {
    const at = Date.now();
    orders.set(orders.get().map((order) => (moved.includes(order) ? { ...order, state, at } : order)));
  }

  function settle(item: Item) {
    const isTold = item.kind === 'course' && own(item).some(({ state }) => state === 'reported');
    move(own(item), 'settled');
    if (isTold) tellConfirmed(item);
    else tellPaid(item);
  }

  async function askAbout(asked: WechatOrder) {
    const isPaid = await askWhetherPaid(asked);
    // WeChat or another response may have said more meanwhile.
    const order = unclear().find((other) => isSame(other, asked));
    if (!order) return;
    if (isPaid) {
      // WeChat's report names no order. If it was taken for that of a document, it was about this order.
      const isDocumentReported = ({ kind, state }: WechatOrder) =>
        kind === 'document' && state === 'reported';
      if (order.state === 'open') move(awaited().filter(isDocumentReported), 'open');
      settle(order);
    } else if (isPaid === false && !isWithin(SETTLING_MS, order.at)) {
      move([order], 'doubtful');
    }
  }

  const askAboutAll = (asked = awaited()) => Promise.all(asked.map(askAbout));

  let pollsLeft = 0;
  let polling: Promise<void> | undefined;

  /** Asks on a steady beat, whether or not the last response has come. A second caller prolongs it. */
  function poll() {
    pollsLeft = POLLS;
    polling ??= new Promise<void>((resolve) => {
      const timer = setInterval(async () => {
        if (pollsLeft > 0) {
          pollsLeft--;
          await askAboutAll();
        }
        if (pollsLeft > 0 && awaited().length > 0) return;
        clearInterval(timer);
        resolve();
      }, POLL_EVERY_MS);
    }).finally(() => {
      polling = undefined;
    });
    return polling;
  }

  async function pollFor(item: Item) {
    await withLoading(poll(), ASKING);
    if (awaited(item).length > 0) toast('查询超时，请您稍后刷新页面查看');
  }

  async function pollOn(item: Item) {
    await poll();
    while (awaited(item).some(holdsUpNext)) {
      await delay(ASK_LATER_MS);
      await askAboutAll();
    }
  }

  return {
    ready: () => orders.ready(),

    add: (order) => orders.set([{ ...order, state: 'open' }, ...orders.get().filter(isUnclear)]),

    async hearPaid() {
      const order =
        orders.get().find(({ state }) => state === 'open' || state === 'settled') ??
        orders.get().find(({ state }) => state !== 'reported');
      // A member who is no longer signed in hears of it from the server, once they are back.
      if (!order || order.state === 'settled' || !isMine(order)) return;
      // The server is not asked about a reward that WeChat has reported.
      if (order.kind === 'reward') return settle(order);

      move([order], 'reported');
      if (order.kind === 'document') return pollFor(order);
      tellPaid(order, false);
      void pollOn(order);
    },

    hearUnpaid: () => move([orders.get().find(({ state }) => state === 'open')], 'unpaid'),

    async isOwed(item, isWanted) {
      if (awaited(item).some(holdsUpNext)) {
        await pollFor(item);
      } else {
        const asked = askAboutAll(unclear());
        if (unclear(item).length > 0) await withLoading(asked, ASKING);
        // The server may hear of a payment late. Until then only the member knows.
        const isUnpaid = unclear(item).length > 0 && isWanted() && (await confirmUnpaid());
        const unreported = unclear(item).filter((order) => !holdsUpNext(order));
        if (isUnpaid) move(unreported, 'unpaid');
      }
      return unclear(item).length === 0;
    },

    askAgain() {
      if (awaited().length === 0) return;
      void askAboutAll();
      void poll();
    },
  };
}
