import { act, change, get } from '../operation';

export const walletInfo = get('/api/1.0/wallet/info');
/** The money that came in and went out. */
export const walletWaterList = get('/api/1.0/wallet/list', { page: 'page' });
/** Sends the SMS code for a withdrawal. */
export const aliSmsCode = act('/api/1.0/alipay/send-code', { phone: 'phone' });
export const wxWithdraw = change('/api/1.0/wallet/withdraw', {
  amount: 'amount',
  code: 'code',
  phone: 'phone',
});
/** The Alipay account that is bound, if any. */
export const bindStatus = get('/api/1.0/alipay/bind-status');
export const unbindAliPay = change('/api/1.0/alipay/unbind');
/** Starts the real-name verification. */
export const valid = act('/api/1.0/identity-auth/valid', { cert_name: 'certName', cert_no: 'certNo' });
/** Reports the end of the real-name verification; `code` is the token that the host got from it. */
export const authNotify = get('/api/1.0/identity-auth/notify', { code: 'code' });
/** The amounts with which an author can be rewarded. */
export const priceList = get('/api/1.0/reward/list');
/** Orders a reward; the response's data goes whole to the host's WeChat Pay. */
export const payAdmire = act('/api/1.0/reward/pay', {
  id: 'priceId',
  post_id: 'postId',
  type: ['type', ''],
});
/** `status` is 1 once the order is paid. */
export const orderStatus = get('/api/1.0/order/status', { order_id: 'orderId' });
/** Where the member stands with the daily sign-in. */
export const signInAndRedPacket = get('/api/1.0/task/user-sign-in');
/** Signs in for today and returns the red packet. */
export const toDaySignIn = change('/api/1.0/task/user-sign-in');
export const signRedPacketTaskList = get('/api/1.0/task/list');
