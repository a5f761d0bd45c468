import { useRef } from 'react';

import { useCardGuide } from '@/components/CardGuide/useCardGuide';
import { CheckInStatus } from '@/models/CheckInStatus';
import { appObject } from '@/platform/appObject';
import { toast } from '@/platform/dialogs';
import { useShowOrReturn } from '@/platform/foreground';
import { open, type QueryValues, usePage } from '@/platform/navigation';
import { useSubmitOnce } from '@/platform/useSubmitOnce';
import { Api } from '@/services/api';
import { accepted, dataOf } from '@/services/response';
import { AfterCertification } from '@/store/profession';
import { chooseMediumAndCompose } from '@/utils/posts/chooseMedium';

import { useRedPacket } from '../checkIn/useRedPacket';
import { JOIN_GUIDE } from '../home/buttons';
import type { Circle } from '../home/useCircle';

type ComposerQuery = QueryValues<'/pages/create/index'>;

export type OlderActions = ReturnType<typeof useOlderActions>;

/**
 * Joining, writing and checking in on the older homes, all for certified members, and the red packet that a check-in
 * or anything else has earned. The page renders `cardGuide` and `redPacket`.
 */
export function useOlderActions(circle: Circle) {
  const page = usePage();
  const [checkCertified, cardGuide] = useCardGuide();
  const { showReward, showDakaMoney, redPacket } = useRedPacket(circle.topicType);
  /** The composer for the day's first check-in in this circle lies above the page. */
  const isCheckingIn = useRef(false);

  useShowOrReturn(() => {
    const hasCheckedIn = isCheckingIn.current && appObject.cretaedSuccess;
    isCheckingIn.current = false;
    if (!showReward() && !showDakaMoney() && hasCheckedIn) toast('今日红包已领完');
  });

  // The page's own status may be old, so the server is asked first.
  const [checkIn] = useSubmitOnce(async (query: ComposerQuery) => {
    const response = await Api.dakaStatus({ checkType: circle.topicType });
    if (!page.isOnTop() || !accepted(response)) return;

    const { hasCheckedIn, hasUsedCard } = CheckInStatus.parseJson(dataOf(response));
    if (hasCheckedIn && hasUsedCard) {
      toast('今天已经打过卡啦');
    } else if (checkCertified(JOIN_GUIDE)) {
      await chooseMediumAndCompose(query, () => {
        isCheckingIn.current = !hasCheckedIn;
        appObject.cretaedSuccess = false;
      });
    }
  });

  return {
    cardGuide,
    redPacket,
    checkIn,
    joinFromHeader: () => checkCertified(JOIN_GUIDE) && circle.join(),
    join: () =>
      checkCertified({ ...JOIN_GUIDE, actionType: AfterCertification.backToComposer }) && circle.join(),
    compose: (query: ComposerQuery) =>
      checkCertified({ actionType: AfterCertification.backToQuestion }) && open('/pages/create/index', query),
  };
}
