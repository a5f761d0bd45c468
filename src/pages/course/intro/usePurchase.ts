import type { Course } from '@/models/Course';
import { showLoading, toast, toastSuccess } from '@/platform/dialogs';
import type { Undo } from '@/platform/events';
import { host, hostEvents } from '@/platform/host';
import { open, type Page, usePage } from '@/platform/navigation';
import { phone } from '@/platform/phone';
import { useSubmitOnce } from '@/platform/useSubmitOnce';
import { Api } from '@/services/api';
import { attempt, dataOf, fieldsOf } from '@/services/response';
import { createHostPayments, MASKED_MS } from '@/utils/hostPayments';
import { payWithWechat } from '@/utils/payWithWechat';

import { confirmPayment, coursePayments, paymentKey } from './coursePayments';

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

interface Purchase {
  course: Course;
  /** Names the member at the tap, who may have changed by the time the host replies. */
  key: string;
  page: Page;
  overlay: ReturnType<typeof createOverlay>;
}

const settle = async (key: string): Promise<Outcome> => ((await confirmPayment(key)) ? 'paid' : 'dropped');

async function buyWithWechat({ course, key, page, overlay }: Purchase): Promise<Outcome> {
  const order = dataOf(await attempt(Api.coursePay({ courseId: course.id })));
  if (!page.isOnTop()) return 'dropped';
  // A payment that an earlier page started may have arrived meanwhile.
  if (coursePayments.has(key)) return settle(key);
  if (!order) return 'unordered';

  overlay.show();
  const outcome = await overlay.whileHostPays(payWithWechat(order));
  if (outcome === 'paid') coursePayments.set(key, 'confirmed');
  return outcome ?? 'dropped';
}

const payInAppStore = createHostPayments({
  paid: hostEvents.EventIAPPaySuccess,
  failed: hostEvents.EventIAPPayFail,
});

async function buyInAppStore({ course, key, page, overlay }: Purchase): Promise<Outcome> {
  overlay.show();
  const orderId = fieldsOf(await attempt(Api.courseApplePay({ courseId: course.id }))).id('order_id');
  if (!page.isOnTop()) return 'dropped';
  if (coursePayments.has(key)) return settle(key);
  if (!orderId) return 'unordered';

  const reply = await overlay.whileHostPays(payInAppStore(() => host.payForProduct(course.productId)));
  if (reply?.kind !== 'paid') return reply ? 'failed' : 'dropped';
  coursePayments.set(key, { receipts: reply.payload.receipt, orderId });
  // Under another account the server would refuse the order, and the receipt would be lost.
  return key === paymentKey(course) ? settle(key) : 'dropped';
}

function buyUnlessPaid(purchase: Purchase) {
  if (!coursePayments.has(purchase.key))
    return phone.isIos ? buyInAppStore(purchase) : buyWithWechat(purchase);
  purchase.overlay.show();
  return settle(purchase.key);
}

/** Returns the function that buys a course, one purchase at a time. A started payment is heard also after the page has closed. */
export function usePurchase() {
  const page = usePage();
  const [buy] = useSubmitOnce(async (course: Course) => {
    const overlay = createOverlay(page);
    const outcome = await buyUnlessPaid({ course, key: paymentKey(course), page, overlay }).finally(
      overlay.hide,
    );
    if (outcome !== 'paid') return toast(TOASTS[outcome] ?? '');

    toastSuccess('支付成功');
    const { type, title, contactTeacher: contactTeacherUrl } = course;
    if (page.isOnTop()) open('/pages/course/paySuccess', { type, title, contactTeacherUrl });
  });
  return buy;
}
