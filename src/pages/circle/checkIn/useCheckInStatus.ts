import { useState } from 'react';

import { CheckInStatus } from '@/models/CheckInStatus';
import type { CircleStation } from '@/models/CircleStation';
import { useForeground } from '@/platform/foreground';
import { Api } from '@/services/api';
import { useLoaded } from '@/utils/loading/useLoaded';

const unknownStatus = new CheckInStatus();

/**
 * The user's check-ins in a circle, read at every show. A circle's home reads them once more when its station record
 * has come, under that record's own id. The later response holds.
 */
export function useCheckInStatus(topicType: string, station?: CircleStation) {
  const [status, setStatus] = useState(unknownStatus);
  const read = (data: unknown) => setStatus(CheckInStatus.parseJson(data));

  const atShow = useLoaded(() => Api.dakaStatus({ checkType: topicType }), read, { everyShow: true });
  useForeground({ onReturn: atShow.reload });

  useLoaded(() => station && Api.dakaStatus({ checkType: station.dakaType }), read, {
    key: station?.dakaType,
    followsChanges: false,
  });
  return status;
}
