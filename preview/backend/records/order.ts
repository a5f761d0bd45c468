import { wholePath } from '../frame/handlers';

/** What the app pays an order with. The host's stand-in reports the payment to `notifyPath`, in WeChat's place. */
export const orderRecord = (id: number, yuan: number, notifyPath: string) => ({
  order_id: id,
  total_fee: Math.round(yuan * 100),
  notify_url: wholePath(`${notifyPath}?order_id=${id}`),
});
