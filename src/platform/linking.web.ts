import { toast } from './dialogs';
import { mayHandOver } from './handOver';
import type * as OnPhone from './linking';

/** What the apps of an ordinary phone take. */
const KNOWN_SCHEME = /^(https?|tel|sms|mailto|market|itms-apps|weixin|mqq|alipays):/i;

export const canOpenExternal: typeof OnPhone.canOpenExternal = async (address) => KNOWN_SCHEME.test(address);

/** The preview has no other apps and must stay where it is, so it says what a phone would open. */
export const openExternal: typeof OnPhone.openExternal = async (address) => {
  const taken = await canOpenExternal(address);
  if (taken && mayHandOver('link')) toast(`手机将打开 ${address}`, { duration: 3000 });
  return taken;
};
