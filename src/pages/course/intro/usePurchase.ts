import type { Id } from '@/base/fields';
import type { Course } from '@/models/Course';
import { User } from '@/models/User';
import { showLoading, toast, toastSuccess } from '@/platform/dialogs';
import type { Undo } from '@/platform/events';
import { host, hostEvents } from '@/platform/host';
import { open, type Page, usePage } from '@/platform/navigation';
import { phone } from '@/platform/phone';
import { useSubmitOnce } from '@/platform/useSubmitOnce';
import { Api } from '@/services/api';
import { accepted, attempt, dataOf, fieldsOf } from '@/services/response';
import { createHostPayments, MASKED_MS } from '@/utils/hostPayments';
import { payWithWechat } from '@/utils/payWithWechat';

/** "dropped" has nothing more to say: the page was left, a newer payment took over, or a toast has told why. */
type Outcome = 'paid' | 'cancelled' | 'failed' | 'unordered' | 'dropped';

const TOASTS: Partial<Record<Outcome, string>> = {
  cancelled: '取消支付',
  failed: '支付失败',
  unordered: '生成订单失败',
};

/** The "支付中" overlay of one purchase. */
function createOverlay(page: Page) {
  let hide: Undo | undefined;

  function show(mask: boolean) {
    if (page.isOnTop()) hide = showLoading({ text: '支付中', mask });
  }

  return {
    show: () => show(true),
    hide: () => hide?.(),
    whileHostPays: <T>(payment: Promise<T>) => payment.finally(page.later(MASKED_MS, () => show(false))),
  };
}

type Way = (course: Course, page: Page, overlay: ReturnType<typeof createOverlay>) => Promise<Outcome>;

const buyWithWechat: Way = async (course, page, overlay) => {
  const order = dataOf(await attempt(Api.coursePay({ courseId: course.id })));
  if (!page.isOnTop()) return 'dropped';
  if (!order) return 'unordered';
  overlay.show();
  return (await overlay.whileHostPays(payWithWechat(order))) ?? 'dropped';
};

const payInAppStore = createHostPayments({
  paid: hostEvents.EventIAPPaySuccess,
  failed: hostEvents.EventIAPPayFail,
});

/** Payments that the App Store has taken and whose check the server has not answered yet, by member and course. */
const unchecked = new Map<string, { receipts: string | undefined; orderId: Id }>();

const keyOf = (course: Course) => `${User.currentUser?.id} ${course.id}`;

async function checkReceipt(key: string): Promise<Outcome> {
  const response = await attempt(Api.appleValid({ ...unchecked.get(key) }));
  if (response) unchecked.delete(key);
  return accepted(response) ? 'paid' : 'dropped';
}

const buyInAppStore: Way = async (course, page, overlay) => {
  const key = keyOf(course);
  overlay.show();
  if (unchecked.has(key)) return checkReceipt(key);

  const orderId = fieldsOf(await attempt(Api.courseApplePay({ courseId: course.id }))).id('order_id');
  if (!page.isOnTop()) return 'dropped';
  if (!orderId) return 'unordered';

  const reply = await overlay.whileHostPays(payInAppStore(() => host.payForProduct(course.productId)));
  if (reply?.kind !== 'paid') return reply ? 'failed' : 'dropped';
  unchecked.set(key, { receipts: reply.payload.receipt, orderId });
  // Under another account the server would refuse the order, and the receipt would be lost.
  return key === keyOf(course) ? checkReceipt(key) : 'dropped';
};

/** Returns the function that buys a course, one purchase at a time. A started payment is heard also after the page has closed. */
export function usePurchase() {
  const page = usePage();
  const [buy] = useSubmitOnce(async (course: Course) => {
    const overlay = createOverlay(page);
    const way = phone.isIos ? buyInAppStore : buyWithWechat;
    const outcome = await way(course, page, overlay).finally(overlay.hide);
    if (outcome !== 'paid') return toast(TOASTS[outcome] ?? '');

    toastSuccess('支付成功');
    const { type, title, contactTeacher: contactTeacherUrl } = course;
    if (page.isOnTop()) open('/pages/course/paySuccess', { type, title, contactTeacherUrl });
  });
  return buy;
}
