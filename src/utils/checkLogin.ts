import { delay } from '@/base/delay';
import { User } from '@/models/User';
import { host } from '@/platform/host';
import { replace, restart } from '@/platform/navigation';
import { phone } from '@/platform/phone';

import { ensureAnonymousAccount } from './anonymousAccount';
import { hasConsent } from './consent';

/** After a logout: a second later the device gets a fresh anonymous account and the member the login page. */
export async function checkLogin() {
  await Promise.all([delay(1000), User.ready]);
  const hadToken = User.isPreLogin();
  await ensureAnonymousAccount();

  if (!(await hasConsent())) return replace('/pages/login/hint');
  if (hadToken && User.currentUser?.id && User.currentUser.mobile) return;

  // A relaunch reads the stored session. If that could not be written, it would bring the former member back.
  if (phone.isIos && (await isSessionSaved())) host.relaunch();
  else restart('/pages/login/index');
}

const isSessionSaved = () =>
  User.saved().then(
    () => true,
    () => false,
  );
