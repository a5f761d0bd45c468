import { useRef, useState } from 'react';

import type { Id } from '@/base/fields';
import { toast, toastSuccess } from '@/platform/dialogs';
import { type Page, useOpen, usePage } from '@/platform/navigation';
import { useHostWait } from '@/platform/useHostWait';
import { useLoadingOverlay } from '@/platform/useLoadingOverlay';
import { useSubmitOnce } from '@/platform/useSubmitOnce';
import { Api } from '@/services/api';
import { type ApiResponse, attempt, dataOf, fieldsOf, succeeded } from '@/services/response';
import { payWithWechat } from '@/utils/payWithWechat';

import { addressIn, type AskAddress } from './useDocumentFile';

/** How long the button stays blocked while the host does not reply to a payment. A later reply still counts. */
const PATIENCE_MS = 8000;
const POLL_EVERY_MS = 2000;
const UNPAID_RESPONSES = 5;

export const saysYes = (response: ApiResponse | undefined) => fieldsOf(response).count('status') === 1;

/** Whether the member has bought a document, and the purchase through WeChat Pay. */
export function usePurchase(id: string, askAddress: AskAddress) {
  const page = usePage();
  const [isBought, setBought] = useState(false);
  useOpen(async () => {
    if (saysYes(await attempt(Api.datumOrderStatus({ id })))) setBought(true);
  });

  /** The order that WeChat has reported as paid. While the server lags behind, a tap polls it and pays no second one. */
  const paidOrderId = useRef<Id>(undefined);
  const [confirmPayment, isPolling] = useSubmitOnce(async (orderId: Id) => {
    if (!(await pollOrder(page, orderId))) return toast('查询超时，请您稍后刷新页面查看');
    setBought(true);
    toastSuccess('支付成功');
    void askAddress();
  });
  useLoadingOverlay(isPolling, '查询支付结果');

  const waitFor = useHostWait();

  async function pay(order: unknown, orderId: Id) {
    const outcome = await waitFor(() => payWithWechat(order));
    if (outcome === 'failed') toast('支付失败');
    if (outcome !== 'paid') return;
    paidOrderId.current = orderId;
    await confirmPayment(orderId);
  }

  const [buy] = useSubmitOnce(async () => {
    if (isPolling) return;
    const first = await askAddress();
    if (!succeeded(first)) return;
    const second = await askAddress();
    const orderId = fieldsOf(first).id('order_id');
    const isOwed = succeeded(second) && !addressIn(second) && !!orderId;
    if (!isOwed || !page.isOnTop()) return;
    if (paidOrderId.current) await confirmPayment(paidOrderId.current);
    else await Promise.race([pay(dataOf(first), orderId), page.isOnTopAfter(PATIENCE_MS)]);
  });

  return { isBought, buy };
}

/** Asks on a steady beat, whether or not the last response has come. It never resolves once the page has closed. */
function pollOrder(page: Page, orderId: Id) {
  return new Promise<boolean>((resolve) => {
    let unpaid = 0;
    let stop = page.later(POLL_EVERY_MS, beat);

    async function beat() {
      stop = page.later(POLL_EVERY_MS, beat);
      const isPaid = saysYes(await attempt(Api.orderStatus({ orderId })));
      if (!page.isOpen() || (!isPaid && ++unpaid < UNPAID_RESPONSES)) return;
      stop();
      resolve(isPaid);
    }
  });
}
