import { hostEvents } from '@/platform/host';

import { createPurchases } from './createPurchases';

/** Hears the host from the moment when start-up loads it. */
export const purchases = createPurchases({
  wechat: {
    paid: hostEvents.EventWechatPaySuccess,
    cancelled: hostEvents.EventWechatPayCancel,
    failed: hostEvents.EventWechatPayFail,
  },
  appStore: {
    paid: hostEvents.EventIAPPaySuccess,
    failed: hostEvents.EventIAPPayFail,
  },
});
