import { User } from '@/models/User';
import { defineEvent } from '@/platform/events';
import { host } from '@/platform/host';
import { back, open } from '@/platform/navigation';
import { parseAddress } from '@/platform/navigation/address';
import { currentStack } from '@/platform/navigation/front';

/** A member has logged in again, and is back on the pages on which their login had ended. */
export const memberReturned = defineEvent('memberReturned');

/** Opens the login above the page in front, which keeps what the member has entered. */
export function askToLogInAgain() {
  // The quick login would try the same token.
  host.permanentStore({ token: '', avatar: '', nickName: '' });
  open('/pages/login/index', { endedFor: User.currentUser?.id });
}

/** How many pages the login takes up above the signed-in member's own; 0 when these are not waiting for them. */
function loginPages() {
  const pages = currentStack().map(({ params }) => parseAddress(params.address));
  const login = pages.findIndex(({ path }) => path.startsWith('/pages/login/'));
  const isOwn = login > 0 && pages[login]?.query.endedFor === User.currentUser?.id;
  return isOwn ? pages.length - login : 0;
}

export const isReturning = () => loginPages() > 0;

export function returnToOwnPages() {
  back(loginPages());
  memberReturned.tell();
}
