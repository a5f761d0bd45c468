import { EventShareSuccess } from '@/components/MoreShareButsModel/shareResults';
import { useEvent } from '@/platform/events';
import { host, hostEvents } from '@/platform/host';
import { Api } from '@/services/api';
import { attempt } from '@/services/response';
import { useLoaded } from '@/utils/loading/useLoaded';
import { isYes } from '@/utils/purchases/orders';

/** Whether the member has shared the document. Any share counts that is made while its page is open. */
export function useShareUnlock(id: string) {
  const check = () => Api.datumCheckShareStatus({ datum_id: id });
  const { value: isShared = false, replace } = useLoaded(check, isYes, { everyShow: true });

  function unlock() {
    replace(true);
    void attempt(Api.datumSetShareStatus({ datum_id: id }));
  }
  useEvent(EventShareSuccess, unlock);
  useEvent(hostEvents.EventQQShareComplete, () => host.offers('qqShareWebpage') && unlock());

  return isShared;
}
