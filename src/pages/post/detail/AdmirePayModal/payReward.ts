import { showLoading, toast, toastSuccess } from '@/platform/dialogs';
import type { Undo } from '@/platform/events';
import type { Page } from '@/platform/navigation';
import { Api } from '@/services/api';
import { attempt, dataOf, succeeded } from '@/services/response';
import { MASKED_MS } from '@/utils/hostPayments';
import { payWithWechat } from '@/utils/payWithWechat';

interface Reward {
  priceId: string;
  postId: string;
  type: string;
}

/** Orders the reward and has it paid. `stop` ends overlay and listeners, and `paid` is then false. */
export function payReward(reward: Reward, page: Page) {
  let isStopped = false;
  const undos: Undo[] = [];

  function stop() {
    isStopped = true;
    for (const undo of undos.splice(0)) undo();
  }

  function unmask() {
    if (page.isOnTop()) undos.push(showLoading({ text: '支付中' }));
  }

  async function orderAndPay() {
    undos.push(showLoading({ text: '准备支付', mask: true }));
    const order = await attempt(Api.payAdmire(reward));
    if (isStopped || !succeeded(order)) return false;

    undos.push(showLoading({ text: '支付中', mask: true }));
    const payment = payWithWechat(dataOf(order));
    undos.push(payment.abandon, page.later(MASKED_MS, unmask));
    const outcome = await payment;
    if (outcome === 'paid') toastSuccess('支付成功');
    if (outcome === 'failed') toast('支付失败');
    return outcome === 'paid';
  }

  return { paid: orderAndPay().finally(stop), stop };
}
