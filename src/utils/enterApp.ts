import { delay } from '@/base/delay';
import { switchTab } from '@/platform/navigation';
import { phone } from '@/platform/phone';

import { loginCurrentUserToChat } from './IMService';
import { relaunchOnceSaved } from './relaunch';

/**
 * The last step of a login or a set-up, taken whichever page is in front by then. iOS starts anew; Android
 * goes on in the same run, where the chat would still belong to the former account.
 */
export async function enterApp(afterMs = 0) {
  if (phone.isAndroid) void loginCurrentUserToChat();
  if (afterMs > 0) await delay(afterMs);
  if (phone.isIos) {
    if (await relaunchOnceSaved()) return;
    void loginCurrentUserToChat();
  }
  switchTab('/pages/tabbar/home');
}
