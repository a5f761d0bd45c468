/** The seeded members that one can sign in as. Their SMS code is `SMS_CODE`. */
export const accounts = {
  anonymous: { id: 101, label: '未登录', mobile: '' },
  nameless: { id: 102, label: '未设置昵称', mobile: '13800000102' },
  noMobile: { id: 103, label: '未绑定手机', mobile: '' },
  uncertified: { id: 104, label: '未认证', mobile: '13800000104' },
  certified: { id: 105, label: '已认证', mobile: '13800000105' },
  admin: { id: 106, label: '管理员', mobile: '13800000106' },
  main: { id: 107, label: '主账号', mobile: '13800000107' },
  sub: { id: 108, label: '子账号', mobile: '13800000107' },
} as const;

export type AccountKey = keyof typeof accounts;

export const isAccountKey = (text: string): text is AccountKey => Object.hasOwn(accounts, text);

export const accountKeys = Object.keys(accounts).filter(isAccountKey);

export const DEFAULT_ACCOUNT: AccountKey = 'certified';

/** What every SMS says. It is good for one login after each sending. */
export const SMS_CODE = '123456';

/** The `code` of a WeChat login as this account. */
export const wechatCodeOf = (account: AccountKey) => `wechat-${account}`;

/** The `open_id` of an Apple login as this account. */
export const appleIdOf = (account: AccountKey) => `apple-${account}`;
