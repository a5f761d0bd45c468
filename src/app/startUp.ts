import { hostEvents } from '@/platform/host';
import { lockPortrait } from '@/platform/screen';
import { darkenStatusBar } from '@/platform/statusBar';
import { Api } from '@/services/api';
import { attempt } from '@/services/response';

import { fetchStartInfo } from './start/fetchStartInfo';
import { handleNewVersion, markClientVersion } from './start/newVersions';
import { handleNotification, handleWechatOpen } from './start/opensFromOutside';
import { routeByAccount } from './start/routeByAccount';

let started = false;

/** Runs when the root is first mounted. No step waits for another, and the listeners stay for good. */
export function startUp() {
  if (started) return;
  started = true;

  const markedVersion = markClientVersion();
  lockPortrait();
  darkenStatusBar();
  void routeByAccount();
  void fetchStartInfo();

  hostEvents.EventRemoteNotification.hear(handleNotification);
  hostEvents.EventRegistrationIdNotification.hear(({ registrationID }) => {
    void attempt(Api.saveJpushRegistrationId({ registrationId: registrationID }));
  });
  hostEvents.EventWechatOpen.hear(handleWechatOpen);
  hostEvents.EventNewRNVersionReady.hear((notice) => void handleNewVersion(notice, markedVersion));
}
