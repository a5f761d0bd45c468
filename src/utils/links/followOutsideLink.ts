import { User } from '@/models/User';
import { asAddress, mayCloseAll, open, type PageAddress } from '@/platform/navigation';
import { hostedPages } from '@/platform/navigation/front';
import { entryOf, isTab } from '@/platform/navigation/registry';
import { hasCompleteAccount } from '@/utils/account/completeAccount';
import { hasConsent } from '@/utils/account/consent';

/** Only our server sends a push, while anybody can make a QR code or a link in WeChat. */
type Sender = 'server' | 'anybody';

const isForNewcomers = (path: string) =>
  path.startsWith('/pages/invite-code/') && path !== '/pages/invite-code/my-invite';

/**
 * The one way in for an address from outside the app. It waits for the stored session, and drops an unknown page, a
 * page that is closed to its sender and, until the member has consented and holds a token, all but the newcomers'
 * pages. With the anonymous account's token a page opens above the login. What would close the login does not: a tab,
 * and any page while the host shows the login.
 */
export async function followOutsideLink(
  link: string,
  sender: Sender,
  move: (address: PageAddress) => void = open,
) {
  const entry = entryOf(link);
  if (!entry || (entry.closedToLinks && sender === 'anybody')) return;

  const [consented] = await Promise.all([hasConsent(), User.ready]);
  const closesLogin = !hasCompleteAccount() && (isTab(link) || hostedPages().length > 0);
  const isAllowed = consented && User.token && !closesLogin;
  if (!isAllowed && !isForNewcomers(entry.pagePath)) return;
  if (!isTab(link) || (await mayCloseAll())) move(asAddress(link));
}
