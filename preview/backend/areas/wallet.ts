import { type Call, type Handlers, refuse } from '../frame/handlers';
import { pageOf } from '../frame/paging';
import { defineState } from '../frame/state';
import { defineSwitch } from '../frame/switches';
import { flag } from '../records/user';
import { redeemSms, sendSms } from '../world/members';
import { dayText, timeText } from '../world/time';
import { book, sumOf, walletOf, yuanText } from '../world/wallets';

const isSignInClosed = defineSwitch('signInClosed', '今日签到未开放');

const LEAST_WITHDRAWAL_FEN = 100;
const SIGN_IN_FEN = 36;
const SEEDED_SIGN_IN_DAYS = 2;

/** The verifications that were opened, by the token with which the host's stand-in reports each as passed. */
const verifications = defineState(() => new Map<string, { memberId: number; name: string }>());

/** By member id, the days on which they have signed in. */
const signIns = defineState(() => new Map<number, string[]>());

function signInState({ me, world }: Call) {
  const days = signIns(world).get(me.id) ?? [];
  return { days, count: SEEDED_SIGN_IN_DAYS + days.length, hasToday: days.includes(dayText(Date.now())) };
}

function withdraw({ input, me, world }: Call) {
  const { flows, verifiedName } = walletOf(world, me);
  const fen = Math.round(input.number('amount') * 100);
  if (!verifiedName) refuse('请先完成实名认证');
  if (fen < LEAST_WITHDRAWAL_FEN) refuse('单次提现不能少于1元');
  if (fen > sumOf(flows)) refuse('余额不足');
  if (input.text('phone') !== me.mobile) refuse('手机号与账号不符');
  redeemSms(world, me.mobile, input.text('code'));
  book(world, me, '提现到账', -fen);
}

export const wallet: Handlers = {
  'GET /wallet/info': ({ me, world }) => {
    const { flows, pendingFen } = walletOf(world, me);
    return {
      amount: yuanText(sumOf(flows)),
      delay_amount: yuanText(pendingFen),
      total_amount: yuanText(sumOf(flows.filter(({ fen }) => fen > 0))),
      withdraw_message: '提现将在1至3个工作日内到账',
      charge_message: '每笔收取0.6%的手续费',
    };
  },

  'GET /wallet/list': ({ input, me, world }) =>
    pageOf(walletOf(world, me).flows, input, ({ id, message, fen, createdAt }) => ({
      id,
      message,
      amount_message: `${fen > 0 ? '+' : ''}${yuanText(fen)}元`,
      created_at: timeText(createdAt).slice(0, 16),
    })),

  'POST /alipay/send-code': ({ input, world }) => sendSms(world, input.text('phone')),
  'POST /wallet/withdraw': withdraw,

  'GET /alipay/bind-status': ({ me, world }) => {
    const { verifiedName } = walletOf(world, me);
    return { bind: !!verifiedName, profile: verifiedName && { nickName: verifiedName } };
  },

  'POST /alipay/unbind': ({ me, world }) => {
    walletOf(world, me).verifiedName = undefined;
  },

  'POST /identity-auth/valid': ({ input, me, world }) => {
    const name = input.text('cert_name').trim();
    if (!name || !/^(\d{15}|\d{17}[\dXx])$/.test(input.text('cert_no'))) refuse('姓名或身份证号有误');
    const id = String(world.nextId());
    verifications(world).set(`alipay-${id}`, { memberId: me.id, name });
    return { url: `/site/verification/${id}`, certify_id: id };
  },

  'GET /identity-auth/notify': ({ input, me, world }) => {
    const passed = verifications(world).get(input.text('code'));
    if (passed?.memberId !== me.id) refuse('认证未通过');
    walletOf(world, me).verifiedName = passed.name;
  },

  'GET /task/user-sign-in': (call) => {
    const { count, hasToday } = signInState(call);
    return {
      sign_in_days: count,
      is_unlock: flag(!isSignInClosed(call.world)),
      today_sign_in: flag(hasToday),
      sign_in_message: '每天6点开放签到，连续7天红包翻倍',
    };
  },

  'POST /task/user-sign-in': (call) => {
    const { days, count, hasToday } = signInState(call);
    if (isSignInClosed(call.world)) refuse('今天的签到还没有开始');
    if (hasToday) refuse('今天已经签到过了');
    signIns(call.world).set(call.me.id, [...days, dayText(Date.now())]);
    book(call.world, call.me, '签到红包', SIGN_IN_FEN);
    return { days: count + 1, extra_data: { amount: yuanText(SIGN_IN_FEN) } };
  },
};
