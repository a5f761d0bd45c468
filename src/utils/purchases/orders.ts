import { fields, type Id } from '@/base/fields';
import { Course } from '@/models/Course';
import { Api } from '@/services/api';
import { type ApiResponse, attempt, dataOf } from '@/services/response';

export type Way = 'wechat' | 'appStore';

/** What a member can pay for. */
export interface Item {
  kind: 'reward' | 'document' | 'course';
  id: string;
}

/** An order that was handed to the host. */
export interface Order extends Item {
  way: Way;
  orderId: Id;
  memberId: string;
  at: number;
  /**
   * Payments that the host has reported and that the server has not settled yet: a receipt of the App Store, or the
   * time of WeChat's word. The host names no order, so a payment stands at every order that it may be for.
   */
  payments: readonly string[];
  /** The host or the server has said that it is not paid. In WeChat it still may be, until the next order goes out. */
  isGivenUp?: boolean;
}

/** The App Store works on after its sheet has closed, when a second order could charge twice. */
export const APP_STORE_WORKS_MS = 60_000;

export const keyOf = ({ kind, id }: Item) => `${kind} ${id}`;

/** The login has expired, access is closed, the request took too long, or there were too many. */
const TURNED_AWAY = [401, 403, 408, 429];

const isVerdict = (code: number) => !TURNED_AWAY.includes(code) && (code < 500 || code >= 600);

/** A server that is silent, busy or broken, or that turns the member away, has said nothing about what was sent. */
export const hasJudged = (response: ApiResponse | undefined) =>
  !!response && isVerdict(response.statusCode) && isVerdict(response.data.code);

/** What the `data` of a question about an order, or about a share, answers. */
export const isYes = (data: unknown) => fields(data).count('status') === 1;

/** What the server knows of an order that went to WeChat; `undefined` when it does not say. */
export async function askWhetherPaid({ kind, id, orderId }: Order) {
  const isCourse = kind === 'course';
  const response = await attempt(
    isCourse ? Api.courseDetail({ courseId: id }) : Api.orderStatus({ orderId }),
  );
  if (!hasJudged(response)) return undefined;
  return isCourse ? Course.parseJson(dataOf(response)).isBought : isYes(dataOf(response));
}
