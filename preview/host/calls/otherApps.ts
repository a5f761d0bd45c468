/*
 * Plays the apps to which a phone hands over for logins, payments and shares. Logins, payments and
 * the Alipay check wait for `phone.pause`, read the settings after it, and answer by an event or
 * by silence. Shares and launches merely show a notice on the phone.
 */
import type { HostEventName } from '@/platform/host';

import { type AccountKey, appleIdOf, wechatCodeOf } from '../../accounts';
import type { PlayedPhone } from '../types';

const wechatPayEvents = {
  success: 'EventWechatPaySuccess',
  cancel: 'EventWechatPayCancel',
  fail: 'EventWechatPayFail',
} as const;

type Scene = { scene: number };

/** Logins, payments and shares, for which a phone goes over to WeChat, QQ, Alipay or Apple. */
export function otherAppsCalls(phone: PlayedPhone) {
  const { settings } = phone.memory;

  // Shared by both logins, which differ in event, field and proof. With "answer" WeChat's event
  // carries `{ code: wechatCodeOf(loginAccount) }`. With "empty" the event comes with an empty
  // object, and with "abandoned" it does not come at all.
  async function logIn(answer: HostEventName, field: string, proofOf: (account: AccountKey) => string) {
    await phone.pause();
    const { login, loginAccount } = settings();
    if (login === 'abandoned') return;
    phone.emit(answer, login === 'empty' ? {} : { [field]: proofOf(loginAccount) });
  }

  // Scene 1 is named as Moments, whatever else as a chat with friends. The calls that pass no
  // scene therefore count as shared with friends.
  const shareInWechat = (what: string, scene = 0) =>
    phone.notify(`${what}已分享到${scene === 1 ? '朋友圈' : '微信好友'}`);

  return {
    isWechatInstalled: () => settings().wechatInstalled,
    wechatLogin: () => logIn('EventWechatLoginResponse', 'code', wechatCodeOf),
    appleLogin: () => logIn('EventAppleLoginResponse', 'appleUserId', appleIdOf),

    getAlipayBizCode: () => 'FACE_APP',
    async startAlipayVerify({ certifyId }: { certifyId: string }) {
      await phone.pause();
      if (settings().alipayVerifies) phone.emit('EventAlipayVerifySuccess', { token: `alipay-${certifyId}` });
    },

    // The notice to the server is awaited, so an app that asks the server on hearing the success
    // event finds the payment already told there. A relative `notify_url` is resolved against the
    // phone's origin.
    async wechatPay(order?: { notify_url?: string }) {
      await phone.pause();
      const { payment } = settings();
      // WeChat tells the server of a payment before it tells the phone.
      if ((payment === 'success' || payment === 'unreported') && order?.notify_url)
        await fetch(new URL(order.notify_url, phone.origin).href);
      // These two outcomes have no entry in `wechatPayEvents`. "unreported" has reached the server
      // above but stays unknown to the app, while "silence" tells neither.
      if (payment !== 'silence' && payment !== 'unreported') phone.emit(wechatPayEvents[payment]);
    },
    // A store purchase has a single failure event, so "cancel" and "fail" look alike to the app.
    // Success hands over a receipt made from the product, such as `receipt-7` for product 7, and
    // the other outcomes stay silent.
    async payForProduct(productId: string) {
      await phone.pause();
      const { payment } = settings();
      if (payment === 'success') phone.emit('EventIAPPaySuccess', { receipt: `receipt-${productId}` });
      else if (payment === 'cancel' || payment === 'fail') phone.emit('EventIAPPayFail');
    },

    wechatShareMiniApp: () => shareInWechat('小程序卡片'),
    wechatShareWebpage: ({ scene }: Scene) => shareInWechat('网页', scene),
    wechatShareImage: ({ scene }: Scene) => shareInWechat('图片', scene),
    wechatSendFile: () => shareInWechat('文件'),
    wechatLaunchMiniApp: () => phone.notify('已打开微信小程序'),
    qqShareWebpage: ({ scene }: Scene) => phone.notify(`网页已分享到${scene === 1 ? 'QQ空间' : 'QQ好友'}`),
    qqShareImage: () => phone.notify('图片已分享到QQ好友'),
  };
}
