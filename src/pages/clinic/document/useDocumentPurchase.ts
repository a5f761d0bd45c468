import { useState } from 'react';

import { useOpen } from '@/platform/navigation';
import { Api } from '@/services/api';
import { accepted, attempt } from '@/services/response';
import { saysYes } from '@/utils/purchases/orders';
import { usePaid, usePurchase, wechatOrder } from '@/utils/purchases/usePurchase';

import { addressIn, type AskAddress } from './useDocumentFile';

/** Whether the member has bought a document, and the purchase through WeChat Pay. */
export function useDocumentPurchase(id: string, askAddress: AskAddress) {
  const item = { kind: 'document', id } as const;
  const [isBought, setBought] = useState(false);
  useOpen(async () => {
    if (saysYes(await attempt(Api.datumOrderStatus({ id })))) setBought(true);
  });
  usePaid(item, () => {
    setBought(true);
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
