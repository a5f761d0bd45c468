import type { Id } from '@/base/fields';
import type { Course } from '@/models/Course';
import { User } from '@/models/User';
import { Api } from '@/services/api';
import { accepted, type ApiResponse, attempt } from '@/services/response';

/** An App Store payment is its receipt until the server has accepted that. */
type Payment = 'confirmed' | { receipts: string | undefined; orderId: Id };

/**
 * The payments made since the app started, by `paymentKey`. A page can still offer a course that is among them:
 * its record may be older than the payment, or the server may not have heard from WeChat yet.
 */
export const coursePayments = new Map<string, Payment>();

export const paymentKey = (course: Course) => `${User.currentUser?.id} ${course.id}`;

const isServerFault = (code: number) => code >= 500 && code < 600;

/** A server that is silent, busy or broken has said nothing about the receipt. */
const hasJudged = (response: ApiResponse | undefined) =>
  !!response && !isServerFault(response.statusCode) && !isServerFault(response.data.code);

/** Has a kept receipt checked. Resolves with whether the payment stands; if not, a toast has said why. */
export async function confirmPayment(key: string) {
  const payment = coursePayments.get(key);
  if (payment === 'confirmed') return true;

  const response = await attempt(Api.appleValid({ ...payment }));
  const isAccepted = accepted(response);
  if (isAccepted) coursePayments.set(key, 'confirmed');
  // A second check of the same receipt may have been accepted meanwhile.
  else if (hasJudged(response) && coursePayments.get(key) === payment) coursePayments.delete(key);
  return isAccepted;
}
