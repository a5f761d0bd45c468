import { User } from '@/models/User';
import { asAddress, mayCloseAll, open, type PageAddress } from '@/platform/navigation';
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
 * pages. With the anonymous account's token a page opens above the login, and a tab, which would close it, does not.
 */
export async function followOutsideLink(
  link: string,
  sender: Sender,
  move: (address: PageAddress) => void = open,
) {
  const entry = entryOf(link);
  if (!entry || (entry.closedToLinks && sender === 'anybody')) return;

  const [consented] = await Promise.all([hasConsent(), User.ready]);
  const isAllowed = consented && User.token && (hasCompleteAccount() || !isTab(link));
  if (!isAllowed && !isForNewcomers(entry.pagePath)) return;
  if (!isTab(link) || (await mayCloseAll())) move(asAddress(link));
}
