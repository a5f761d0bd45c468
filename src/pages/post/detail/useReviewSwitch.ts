import { useState } from 'react';

import { host } from '@/platform/host';
import { useOpen } from '@/platform/navigation';
import { fieldsOf } from '@/services/answer';
import { Api } from '@/services/api';

async function isUnderReview() {
  const market = await host.getClientChannel();
  const version = await host.getClientVersion();
  return fieldsOf(await Api.checkVersion({ market, version })).number('check_version') === 1;
}

/** Whether "赞赏" is offered: always, until the server says that a store is reviewing this version. */
export function useReviewSwitch() {
  const [offersReward, setOffersReward] = useState(true);
  useOpen(async () => {
    if (await isUnderReview().catch(() => false)) setOffersReward(false);
  });
  return offersReward;
}
