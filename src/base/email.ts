const EMAIL = /^\w+([-.]\w+)*@[A-Za-z0-9]+([.-][A-Za-z0-9]+)*\.[A-Za-z0-9]+$/;

/** Stricter than mail itself: no "+", and no blank at either end. */
export const isEmail = (text: string) => EMAIL.test(text);

/** The message for an address that cannot be sent to; `undefined` for a valid one. */
export function emailFault(text: string) {
  if (!text) return '输入不能为空';
  return isEmail(text) ? undefined : '邮箱格式不正确';
}
