import { useState } from 'react';

import { appObject } from '@/platform/appObject';
import { toast } from '@/platform/dialogs';
import { anyOf, host, hostEvents, onceHostEvent } from '@/platform/host';
import { useShow } from '@/platform/navigation';
import { phone } from '@/platform/phone';
import { useSubmitOnce } from '@/platform/useSubmitOnce';
import { askStorageAccess } from '@/utils/media/photoAccess';
import { checkStoreVersion, offerStoreUpdate } from '@/utils/storeVersion';

const NO_UPDATE_SHOWS_MS = 3000;

const layerOutcomes = anyOf({
  none: hostEvents.EventNoNewRNVersion,
  ready: hostEvents.EventNewRNVersionReady,
});

function forgetReadyLayer() {
  appObject.isReadyToUpdate = false;
}

/** Whether a newer version is known, and the flow that asks the host for a newer layer, then the store for a newer app. */
export function useUpdate() {
  const [hasNewVersion, setHasNewVersion] = useState(false);

  useShow(async () => {
    if (appObject.isReadyToUpdate) setHasNewVersion(true);
    if ((await checkStoreVersion())?.isNewer) setHasNewVersion(true);
  });

  const [update, busy] = useSubmitOnce(
    async () => {
      if (!(await askStorageAccess())) return;
      const layer = await onceHostEvent(layerOutcomes, () => host.updateRN({ isForceUpdate: '1' }));
      const store = await offerStoreUpdate();
      if (!store) return toast('网络异常，请稍后重试');
      if (store.isNewer) return;

      forgetReadyLayer();
      setHasNewVersion(false);
      const hasOfferedLayer = phone.isAndroid && layer?.kind === 'ready';
      if (!hasNewVersion && !hasOfferedLayer) toast('暂无更新', { duration: NO_UPDATE_SHOWS_MS });
    },
    { isShown: true },
  );

  return { hasNewVersion, update, busy };
}
