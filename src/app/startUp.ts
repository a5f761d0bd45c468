import { accountChanged } from '@/models/User';
import { appAway } from '@/platform/appAway';
import { hostEvents } from '@/platform/host';
import { outliveErrors } from '@/platform/outliveErrors';
import { lockPortrait } from '@/platform/screen';
import { darkenStatusBar } from '@/platform/statusBar';
import { VE } from '@/platform/storage';
import { loginEnded } from '@/services/request';
import { askToLogInAgain, memberReturned } from '@/utils/account/endedLogin';
import { sendPassedCheck } from '@/utils/account/identityChecks';
import { registerForPushes } from '@/utils/notifications/pushRegistration';
import { purchases } from '@/utils/purchases';

import { fetchGlobalConfig, fetchStartInfo } from './start/fetchStartInfo';
import { followWindow } from './start/newSizes';
import { handleNewVersion, markClientVersion } from './start/newVersions';
import { handleNotification, handleWechatOpen } from './start/opensFromOutside';
import { routeByAccount } from './start/routeByAccount';

let hasRun = false;

/** What a member has paid or proved, and where they get their pushes, if the server has not heard of it. */
function sendUnheard() {
  void purchases.askAgain();
  void sendPassedCheck();
  void registerForPushes();
}

/** What did not succeed before may do so for another account, after a new login or after a while in the background. */
function tryAgain() {
  void fetchGlobalConfig();
  sendUnheard();
}

/**
 * Runs whenever the root is mounted; no step waits for another. Android mounts it anew in the same run of the script,
 * when the activity is reopened or the system's look changes.
 */
export function startUp() {
  lockPortrait();
  darkenStatusBar();
  void routeByAccount();
  if (!hasRun) startRun();
  hasRun = true;
}

/** The listeners stay for good. */
function startRun() {
  outliveErrors();
  void followWindow();
  const markedVersion = markClientVersion();
  void fetchStartInfo().then(sendUnheard);
  loginEnded.hear(askToLogInAgain);
  accountChanged.hear(tryAgain);
  memberReturned.hear(tryAgain);
  appAway.hear((isAway) => !isAway && tryAgain());

  // The last address that a document was mailed to belongs to the member, not to the phone.
  accountChanged.hear(() => VE.setStorageSync('sendEmailAddress', undefined));
  hostEvents.EventRemoteNotification.hear(handleNotification);
  hostEvents.EventWechatOpen.hear(handleWechatOpen);
  hostEvents.EventNewRNVersionReady.hear((notice) => void handleNewVersion(notice, markedVersion));
}
