import { delay } from '@/base/delay';
import { User } from '@/models/User';
import { host } from '@/platform/host';
import { currentPage, open, restart } from '@/platform/navigation';
import { phone } from '@/platform/phone';
import { hasCompleteAccount } from '@/utils/account/completeAccount';
import { hasConsent } from '@/utils/account/consent';
import { loginCurrentUserToChat } from '@/utils/IMService';

function goToLogin() {
  // A browser can start on any page.
  if (currentPage().path.startsWith('/pages/login/')) return;
  if (phone.isIos) restart('/pages/login/index');
  else open('/pages/login/index');
}

/** Starts push and chat for a member who has agreed to the terms, and sends everybody else to the login. */
export async function routeByAccount() {
  await Promise.all([delay(10), User.ready]);
  if (!(await hasConsent())) {
    goToLogin();
    host.openAgreement();
  } else if (hasCompleteAccount()) {
    if (phone.isAndroid) host.initJpush();
    await loginCurrentUserToChat();
  } else {
    goToLogin();
  }
}
