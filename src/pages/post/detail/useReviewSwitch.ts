import { useState } from 'react';

import { useOpen } from '@/platform/navigation';
import { isUnderReview } from '@/utils/storeVersion';

/** Whether "赞赏" is offered: always, until the server says that a store is reviewing this version. */
export function useReviewSwitch() {
  const [offersReward, setOffersReward] = useState(true);
  useOpen(async () => {
    if (await isUnderReview().catch(() => false)) setOffersReward(false);
  });
  return offersReward;
}
