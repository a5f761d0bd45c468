import { delay } from '@/base/delay';
import { accountChanged, User } from '@/models/User';
import { forgetAllWork, open, switchTab } from '@/platform/navigation';
import { phone } from '@/platform/phone';
import { IMService, loginCurrentUserToChat } from '@/utils/IMService';

import { isReturning, returnToOwnPages } from './endedLogin';
import type { NumberStep } from './NumberStep';
import { relaunchOnceSaved } from './relaunch';

const HOME = '/pages/tabbar/home';

accountChanged.hear(forgetAllWork);

/**
 * The last step of a login or a set-up, taken whichever page is in front by then. A member whose login had ended is
 * back where they were. Otherwise iOS starts anew, and Android goes on in the same run, where the chat would still
 * belong to the former account.
 */
export async function enterApp(afterMs = 0) {
  if (phone.isAndroid || isReturning()) void loginCurrentUserToChat();
  if (afterMs > 0) await delay(afterMs);
  if (isReturning()) returnToOwnPages();
  else if (phone.isIos) await restartApp();
  else switchTab(HOME);
}

/** Starts anew with the session now held. One that could not be stored goes on in this run. */
export async function restartApp() {
  if (await relaunchOnceSaved()) return;
  void loginCurrentUserToChat();
  switchTab(HOME);
}

/** For a login that further steps follow: the member can back out of them to the tabs, and chat there. */
export function handChatOver() {
  if (IMService.shared.hasFormerMember) void loginCurrentUserToChat();
}

/** After a login by WeChat or Apple. */
export async function enterOrAskForNumber(type: NumberStep, enterAfterMs = 0) {
  const user = User.currentUser;
  if (user?.mobile || user?.isSubAccount) return enterApp(enterAfterMs);
  handChatOver();
  open('/pages/login/input-phone', { type });
}
