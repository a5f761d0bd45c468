import { User } from '@/models/User';
import { toast, withLoading } from '@/platform/dialogs';
import { host } from '@/platform/host';
import { open, usePage } from '@/platform/navigation';
import { phone } from '@/platform/phone';
import { useSubmitOnce } from '@/platform/useSubmitOnce';
import { Api } from '@/services/api';
import { attempt, dataOf } from '@/services/response';
import { beginLogin, holdSession } from '@/services/session';
import { ensureAnonymousAccount } from '@/utils/account/anonymousAccount';
import { hasCompleteAccount } from '@/utils/account/completeAccount';
import { enterApp, enterOrAskForNumber } from '@/utils/account/enterApp';
import { NumberStep } from '@/utils/account/NumberStep';
import { useHostLogin } from '@/utils/account/useHostLogin';
import { EventStatistics } from '@/utils/EventStatistics';
import { loginCurrentUserToChat } from '@/utils/IMService';

import type { QuickLoginAccount } from './useLoginOffer';

const FAILURE_TEXT = '登录失败，请稍后再试';
/** The one distribution channel whose new devices are counted. */
const COUNTED_CHANNEL = 8;

function prepareAndroid() {
  if (!phone.isAndroid) return;
  host.requestReadPhoneState();
  host.initJpush();
}

async function countNewDevice() {
  const channel = await host.getClientChannel().catch(() => '');
  if (Number(channel) !== COUNTED_CHANNEL) return;
  await EventStatistics.eventStore({ type: EventStatistics.type.UPDATE_STATISTICS, extra: { t: channel } });
}

async function ensureToken() {
  const outcome = await ensureAnonymousAccount();
  if (outcome === 'created' && phone.isAndroid) void countNewDevice();
  return outcome;
}

async function logInAgain({ token }: QuickLoginAccount) {
  prepareAndroid();
  const stillCounts = beginLogin();
  const former = { token: User.token, user: User.currentUser };
  // The token is stored one request before its user: meanwhile no other member's user may lie beside it.
  if (token !== former.token) User.currentUser = undefined;
  User.token = token;
  const user = User.parseJson(dataOf(await withLoading(attempt(Api.userProfile()), { text: '登录中...' })));
  if (!stillCounts()) return undefined;
  if (!user.id) {
    // A dead token, which may be held no more, would keep the other ways from getting a live one.
    if (token !== former.token && (!User.token || User.token === token)) {
      User.token = former.token;
      User.currentUser = former.user;
    }
    return toast(FAILURE_TEXT);
  }

  holdSession({ user, token });
  // A newcomer who quit at the number page: after a restart they would only be back here.
  if (!hasCompleteAccount()) return enterOrAskForNumber(NumberStep.wechat);
  // On Android entering the app does it.
  if (phone.isIos) void loginCurrentUserToChat();
  await enterApp(1000);
}

/** The four logins, each with what follows it. */
export function useWaysIn(versionCheckMode: boolean) {
  const page = usePage();
  const [byLastAccount, isQuickLoginRunning] = useSubmitOnce(logInAgain);

  const byWechat = useHostLogin('wechat', {
    // The login itself needs no token: a refused anonymous account is no obstacle, and none takes the place of a
    // member whose login has ended, since the app would let go of what they have entered.
    async prepare() {
      prepareAndroid();
      if (User.currentUser || (await ensureToken()) !== 'unanswered') return true;
      toast(FAILURE_TEXT);
      return false;
    },
    onLoggedIn: () => enterOrAskForNumber(NumberStep.wechat),
  });

  const byApple = useHostLogin('apple', {
    onLoggedIn: () =>
      versionCheckMode ? open('/pages/login/set-user-info') : enterOrAskForNumber(NumberStep.phoneOrApple),
  });

  const [byPhone] = useSubmitOnce(async () => {
    prepareAndroid();
    const stillCounts = beginLogin();
    await ensureToken();
    if (!stillCounts() || !page.isOnTop()) return;
    if (User.token) open('/pages/login/input-phone', { type: NumberStep.phoneOrApple });
    else toast(FAILURE_TEXT);
  });

  return { byLastAccount, isQuickLoginRunning, byWechat, byApple, byPhone };
}
