import { User } from '@/models/User';
import { defineEvent } from '@/platform/events';
import { host, hostEvents } from '@/platform/host';
import { keptList } from '@/platform/keptList';
import { Api } from '@/services/api';
import { type ApiResponse, attempt } from '@/services/response';
import { hasJudged } from '@/utils/purchases/orders';

/**
 * A check that a member has passed in Alipay. It is kept on the device until the server has judged its token, or until
 * the member has passed another one.
 */
interface PassedCheck {
  memberId: string;
  token: string;
  at: number;
}

/** The server may fail for ever at a token that has run out, and then only a new check helps. */
const HOLDS_UP_NEXT_MS = 10 * 60_000;

const passedChecks = keptList<PassedCheck>('passedIdentityChecks');

/** Carries the server's verdict on a passed check of the signed-in member, or `undefined` when none came. */
export const identityChecked = defineEvent<ApiResponse | undefined>('identityChecked');

const memberId = () => User.currentUser?.id ?? '';
/** Another account may be signed in by the time the check is passed. */
let checkedMember: string | undefined;

export function startIdentityCheck(check: Parameters<typeof host.startAlipayVerify>[0]) {
  checkedMember = memberId();
  host.startAlipayVerify(check);
}

async function sendOwn() {
  await passedChecks.ready();
  const check = passedChecks.get().find((passed) => passed.memberId === memberId());
  if (!check) return false;
  const response = await attempt(Api.authNotify({ code: check.token }));
  const verdict = hasJudged(response) ? response : undefined;
  if (verdict) passedChecks.set(passedChecks.get().filter((other) => other !== check));
  if (check.memberId === memberId()) identityChecked.tell(verdict);
  return !!verdict || Date.now() - check.at < HOLDS_UP_NEXT_MS;
}

let sending = Promise.resolve(false);

/**
 * Sends the check that the signed-in member has passed and the server has not judged, once at a time. Resolves with
 * false when the member has to pass a new one.
 */
export function sendPassedCheck() {
  sending = sending.then(sendOwn, sendOwn);
  return sending;
}

hostEvents.EventAlipayVerifySuccess.hear(async ({ token = '' }) => {
  await passedChecks.ready();
  const passed = { memberId: checkedMember ?? memberId(), token, at: Date.now() };
  passedChecks.set([...passedChecks.get().filter((other) => other.memberId !== passed.memberId), passed]);
  await sendPassedCheck();
});
