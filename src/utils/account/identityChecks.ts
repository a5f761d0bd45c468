import { User } from '@/models/User';
import { defineEvent } from '@/platform/events';
import { host, hostEvents } from '@/platform/host';
import { keptList } from '@/platform/keptList';
import { Api } from '@/services/api';
import { type ApiResponse, attempt } from '@/services/response';
import { hasJudged } from '@/utils/purchases/orders';

/** A check that a member has passed in Alipay. It is kept on the device until the server has judged its token. */
interface PassedCheck {
  memberId: string;
  token: string;
}

const passedChecks = keptList<PassedCheck>('passedIdentityChecks');

/** Carries the server's response to a passed check of the signed-in member, or `undefined` when none came. */
export const identityChecked = defineEvent<ApiResponse | undefined>('identityChecked');

const memberId = () => User.currentUser?.id ?? '';
/** Another account may be signed in by the time the check is passed. */
let checkedMember: string | undefined;

export function startIdentityCheck(check: Parameters<typeof host.startAlipayVerify>[0]) {
  checkedMember = memberId();
  host.startAlipayVerify(check);
}

async function sendAll() {
  await passedChecks.ready();
  const own = passedChecks.get().filter((check) => check.memberId === memberId());
  for (const check of own) {
    const response = await attempt(Api.authNotify({ code: check.token }));
    if (hasJudged(response)) passedChecks.set(passedChecks.get().filter((other) => other !== check));
    if (check.memberId === memberId()) identityChecked.tell(response);
  }
  return own.length > 0;
}

let sending = Promise.resolve(false);

/**
 * Sends what the signed-in member has passed and the server has not judged, each token once at a time. Resolves with
 * whether there was anything.
 */
export function sendPassedChecks() {
  sending = sending.then(sendAll, sendAll);
  return sending;
}

hostEvents.EventAlipayVerifySuccess.hear(async ({ token = '' }) => {
  await passedChecks.ready();
  passedChecks.set([...passedChecks.get(), { memberId: checkedMember ?? memberId(), token }]);
  await sendPassedChecks();
});
