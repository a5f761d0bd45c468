import { fields, type Id } from '@/base/fields';
import { User } from '@/models/User';
import { confirm } from '@/platform/dialogs';
import type { ApiResponse } from '@/services/response';

/** What a member can pay for. */
export interface Item {
  kind: 'reward' | 'document' | 'course';
  id: string;
}

/** An order that was handed to the host. */
export interface Order extends Item {
  orderId: Id;
  memberId: string;
  at: number;
}

/**
 * The orders of one way to pay, and what has become of them. They outlive their pages and the app. The host names no
 * order when it answers.
 */
export interface OrderBook {
  /** Reads the device. Nothing else is called before. */
  ready: () => Promise<unknown>;
  add: (order: Order) => void;
  /** The App Store's payments come with a receipt. Resolves when nothing more can be found out at once. */
  hearPaid: (receipt: string) => Promise<void>;
  hearUnpaid: () => void;
  /**
   * Whether an item is still to be paid, unless it has been told as paid meanwhile. Tells the member why it cannot be
   * yet; asks them only while it `isWanted`.
   */
  isOwed: (item: Item, isWanted: () => boolean) => Promise<boolean>;
  /** Asks the server about every payment that it may have come to know of. */
  askAgain: () => void;
}

export const keyOf = ({ kind, id }: Item) => `${kind} ${id}`;

export const memberId = () => User.currentUser?.id ?? '';

export const isMine = (order: Order) => order.memberId === memberId();

/** The phone's clock may have been set back. */
export const isWithin = (duration: number, time: number) => Math.abs(Date.now() - time) < duration;

/** For so long the host's report of a payment keeps an item from being paid again, while the server does not agree. */
export const SETTLING_MS = 5 * 60_000;

export const ASKING = { text: '查询支付结果' };

/** Asks about an order of which nobody has heard for long. Resolves with whether its item is to be paid again. */
export const confirmUnpaid = () =>
  confirm({
    title: '上一笔支付还没有结果',
    content: '如果您已经付款，请稍后再看，以免重复支付。',
    cancelText: '稍后再看',
    confirmText: '没有付款，继续',
  });

/** The login has expired, access is closed, the request took too long, or there were too many. */
const TURNED_AWAY = [401, 403, 408, 429];

const isVerdict = (code: number) => !TURNED_AWAY.includes(code) && (code < 500 || code >= 600);

/** A server that is silent, busy or broken, or that turns the member away, has said nothing about what was sent. */
export const hasJudged = (response: ApiResponse | undefined) =>
  !!response && isVerdict(response.statusCode) && isVerdict(response.data.code);

/** What the `data` of a question about an order, or about a share, answers. */
export const isYes = (data: unknown) => fields(data).count('status') === 1;
