import { useState } from 'react';

import { createTurns } from '@/base/turns';
import { EventShareSuccess } from '@/components/MoreShareButsModel/shareResults';
import { useEvent } from '@/platform/events';
import { host, hostEvents } from '@/platform/host';
import { useShow } from '@/platform/navigation';
import { Api } from '@/services/api';
import { attempt, succeeded } from '@/services/response';
import { saysYes } from '@/utils/purchases/orders';

/** Whether the member has shared the document. Any share counts that is made while its page is open. */
export function useShareUnlock(id: string) {
  const [isShared, setShared] = useState(false);
  const [takeTurn] = useState(createTurns);

  useShow(async () => {
    const isNewest = takeTurn();
    const response = await attempt(Api.datumCheckShareStatus({ datum_id: id }));
    if (succeeded(response) && isNewest()) setShared(saysYes(response));
  });

  function unlock() {
    // Drops the response to a check that was sent before the share.
    takeTurn();
    setShared(true);
    void attempt(Api.datumSetShareStatus({ datum_id: id }));
  }
  useEvent(EventShareSuccess, unlock);
  useEvent(hostEvents.EventQQShareComplete, () => host.offers('qqShareWebpage') && unlock());

  return isShared;
}
