import { Course } from '@/models/Course';
import { toast } from '@/platform/dialogs';
import { host } from '@/platform/host';
import { open, usePage } from '@/platform/navigation';
import { phone } from '@/platform/phone';
import { Api } from '@/services/api';
import { attempt, dataOf, fieldsOf, succeeded } from '@/services/response';
import { usePaid, usePurchase, wechatOrder } from '@/utils/purchases/usePurchase';

async function orderInWechat({ id }: Course) {
  return wechatOrder(await attempt(Api.coursePay({ courseId: id })));
}

async function orderInAppStore({ id, productId }: Course) {
  const orderId = fieldsOf(await attempt(Api.courseApplePay({ courseId: id }))).id('order_id');
  return orderId
    ? { way: 'appStore' as const, orderId, callHost: () => host.payForProduct(productId) }
    : undefined;
}

/**
 * Returns the function that buys the course: on an iPhone in the App Store, elsewhere through WeChat Pay.
 * `reload` shows a course that turns out to be bought.
 */
export function useCoursePurchase(course: Course, reload: () => void) {
  const page = usePage();
  const item = { kind: 'course', id: String(course.id) } as const;

  function showSuccess() {
    const { type, title, contactTeacher: contactTeacherUrl } = course;
    if (page.isOnTop()) open('/pages/course/paySuccess', { type, title, contactTeacherUrl });
  }

  usePaid(item, showSuccess);

  return usePurchase(item, {
    async order() {
      const current = await attempt(Api.courseDetail({ courseId: course.id }));
      if (Course.parseJson(dataOf(current)).isBought) {
        // A covered page loads when it is shown again.
        if (page.isOnTop()) reload();
        return undefined;
      }
      const orderCourse = phone.isIos ? orderInAppStore : orderInWechat;
      const handover = succeeded(current) ? await orderCourse(course) : undefined;
      if (!handover && page.isOnTop()) toast('生成订单失败');
      return handover;
    },
    onCancelled: () => toast('取消支付'),
  });
}
