import { Api } from '@/services/api';
import { accepted } from '@/services/response';
import { useLoaded } from '@/utils/loading/useLoaded';
import { isYes } from '@/utils/purchases/orders';
import { usePaid, usePurchase, wechatOrder } from '@/utils/purchases/usePurchase';

import { addressIn, type AskAddress } from './useDocumentFile';

/** Whether the member has bought a document, and the purchase through WeChat Pay. */
export function useDocumentPurchase(id: string, askAddress: AskAddress) {
  const item = { kind: 'document', id } as const;
  const { value: isBought = false, replace } = useLoaded(() => Api.datumOrderStatus({ id }), isYes);
  usePaid(item, () => {
    replace(true);
    void askAddress();
  });

  const buy = usePurchase(item, {
    async order() {
      const first = await askAddress();
      if (!accepted(first) || addressIn(first)) return undefined;
      const second = await askAddress();
      return accepted(second) && !addressIn(second) ? wechatOrder(first) : undefined;
    },
  });

  return { isBought, buy };
}
