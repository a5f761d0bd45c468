import { useState } from 'react';

import { CheckInStatus } from '@/models/CheckInStatus';
import type { CircleStation } from '@/models/CircleStation';
import { useForeground } from '@/platform/foreground';
import { Api } from '@/services/api';
import { useLoaded } from '@/utils/loading/useLoaded';

const unknownStatus = new CheckInStatus();

/**
 * The user's check-ins in a circle, read at every show. A circle's home reads them once more when its station record
 * has come, under that record's own id.
 */
export function useCheckInStatus(topicType: string, station?: CircleStation) {
  const [hasCheckedIn, setCheckedIn] = useState(false);

  // Of the two requests, the later response decides `hasCheckedIn`.
  function read(data: unknown) {
    const status = CheckInStatus.parseJson(data);
    setCheckedIn(status.hasCheckedIn);
    return status;
  }

  const atShow = useLoaded(() => Api.dakaStatus({ checkType: topicType }), read, { everyShow: true });
  useForeground({ onReturn: atShow.reload });

  const ofStation = useLoaded(() => station && Api.dakaStatus({ checkType: station.dakaType }), read, {
    key: station?.dakaType,
  });

  return { status: atShow.value ?? unknownStatus, hasCheckedIn, stationDays: ofStation.value?.days ?? 0 };
}
