import { useCardGuide } from '@/components/CardGuide/useCardGuide';
import { CheckInStatus } from '@/models/CheckInStatus';
import { toast } from '@/platform/dialogs';
import { useShowOrReturn } from '@/platform/foreground';
import { open, type QueryValues, usePage } from '@/platform/navigation';
import { useSubmitOnce } from '@/platform/useSubmitOnce';
import { Api } from '@/services/api';
import { accepted, dataOf, succeeded } from '@/services/response';
import { AfterCertification } from '@/store/profession';
import { chooseMediumAndCompose } from '@/utils/posts/chooseMedium';

import { beginCheckIn, endCheckIn, endUnrewardedCheckIn } from '../checkIn/checkInFlags';
import { useRedPacket } from '../checkIn/useRedPacket';
import { JOIN_GUIDE } from '../home/buttons';
import type { Circle } from '../home/useCircle';

type ComposerQuery = QueryValues<'/pages/create/index'>;

export type OlderActions = ReturnType<typeof useOlderActions>;

/** Joining, writing and checking in on the older homes, all for certified members. The page renders `cardGuide`. */
export function useOlderActions(circle: Circle, { saysWhyNot }: { saysWhyNot: boolean }) {
  const page = usePage();
  const [checkCertified, cardGuide] = useCardGuide();

  // The page's own status may be old, so the server is asked first.
  const [checkIn] = useSubmitOnce(async (query: ComposerQuery) => {
    const response = await Api.dakaStatus({ checkType: circle.topicType });
    if (!page.isOnTop() || !(saysWhyNot ? accepted(response) : succeeded(response))) return;

    const { hasCheckedIn, hasUsedCard } = CheckInStatus.parseJson(dataOf(response));
    if (hasCheckedIn && hasUsedCard) {
      if (saysWhyNot) toast('今天已经打过卡啦');
    } else if (checkCertified(JOIN_GUIDE)) {
      beginCheckIn();
      await chooseMediumAndCompose(query);
    }
  });

  return {
    cardGuide,
    checkIn,
    joinFromHeader: () => checkCertified(JOIN_GUIDE) && circle.join(),
    join: () =>
      checkCertified({ ...JOIN_GUIDE, actionType: AfterCertification.backToComposer }) && circle.join(),
    compose: (query: ComposerQuery) =>
      checkCertified({ actionType: AfterCertification.backToQuestion }) && open('/pages/create/index', query),
  };
}

/** At each show: the reward of a check-in, else one earned elsewhere, else word that a check-in has earned none. */
export function useOlderRedPacket(topicType: string, hasCheckedIn: boolean) {
  const { showReward, showDakaMoney, redPacket } = useRedPacket(topicType);
  useShowOrReturn(() => {
    if (showReward()) endCheckIn();
    else if (!showDakaMoney() && endUnrewardedCheckIn(hasCheckedIn)) toast('今日红包已领完');
  });
  return redPacket;
}
