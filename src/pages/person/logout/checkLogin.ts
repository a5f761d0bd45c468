import { delay } from '@/base/delay';
import { User } from '@/models/User';
import { replace, restart } from '@/platform/navigation';
import { phone } from '@/platform/phone';
import { ensureAnonymousAccount } from '@/utils/account/anonymousAccount';
import { hasConsent } from '@/utils/account/consent';
import { relaunchOnceSaved } from '@/utils/account/relaunch';

/** After a logout: a second later the device gets a fresh anonymous account and the member the login page. */
export async function checkLogin() {
  await Promise.all([delay(1000), User.ready]);
  const hadToken = User.isPreLogin();
  await ensureAnonymousAccount();

  if (!(await hasConsent())) return replace('/pages/login/hint');
  if (hadToken && User.currentUser?.id && User.currentUser.mobile) return;

  const relaunched = phone.isIos && (await relaunchOnceSaved());
  if (!relaunched) restart('/pages/login/index');
}
