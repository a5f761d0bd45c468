/*
 * Draws the floating controls of the station home and holds the steps that come before each
 * action. Certification is asked for first in all three: joining, spending a card and publishing.
 * `checkCertified` answers whether to go on, and `cardGuide` has to be rendered for its prompt to
 * appear. The circle supplies membership, colours and the join itself, while the check-in status
 * decides whether the card button shows.
 */
import { useState } from 'react';

import { useCardGuide } from '@/components/CardGuide/useCardGuide';
import { PostType } from '@/models/PostType';
import { QuestionFormKind } from '@/models/QuestionForm';
import { open } from '@/platform/navigation';
import { AfterCertification } from '@/store/profession';
import { usePushRequest } from '@/utils/notifications/usePushRequest';
import { chooseMediumAndCompose } from '@/utils/posts/chooseMedium';

import { useCheckInStatus } from '../../circle/checkIn/useCheckInStatus';
import { useCheckInReward } from '../../circle/checkIn/useRedPacket';
import { AddButton, JOIN_GUIDE, WideButton } from '../../circle/home/buttons';
import { PublishSheet } from '../../circle/home/PublishSheet';
import type { Circle } from '../../circle/home/useCircle';

/** What floats over the station home: joining, the accelerate card and publishing, all for certified members. */
export function StationButtons({ circle }: { circle: Circle }) {
  const { topicType, config, needConfig, isMember, mayJoin } = circle;
  const checkIns = useCheckInStatus(topicType);
  const redPacket = useCheckInReward(topicType);
  // `backToQuestion` is the action for checks that name none; `join` passes its own.
  const [checkCertified, cardGuide] = useCardGuide({ actionType: AfterCertification.backToQuestion });
  const withPushRequest = usePushRequest({ templateIds: [] });
  const [isChoosing, setChoosing] = useState(false);

  // `actionType` comes after the spread, so it wins over one that `JOIN_GUIDE` may carry. A falsy
  // check ends the expression before `circle.join` runs.
  const join = () =>
    checkCertified({ ...JOIN_GUIDE, actionType: AfterCertification.backToComposer }) && circle.join();

  // The station's `topicType` goes out twice, as `dakaType` and as `circleId`.
  const spendCard = () =>
    checkCertified() &&
    chooseMediumAndCompose({
      isDaka: 1,
      isDeskCircle: config.isDepartment ? 1 : 0,
      dakaType: topicType,
      circleId: topicType,
    });

  // It makes no check of its own, because the sheet that receives it opens only after
  // `checkCertified` has passed.
  const writeExperience = () =>
    open('/pages/create/new-index', {
      pageType: QuestionFormKind.experience,
      inCircle: 1,
      id: topicType,
      type: PostType.experience,
      pid: 1,
    });

  // The publish button awaits `needConfig` before it opens the sheet, so a config that fails to
  // come leaves `isChoosing` false.
  return (
    <>
      {mayJoin && <WideButton title="加入小组" icon="plus" fill={config.cardColor} onPress={join} />}
      {isMember && checkIns.canUseCard && (
        <WideButton title="使用1张加速卡" fill={config.cardColor} onPress={withPushRequest(spendCard)} />
      )}
      <AddButton
        fill={config.cardColor}
        onPress={async () => checkCertified() && (await needConfig()) && setChoosing(true)}
      />
      {isChoosing && (
        <PublishSheet
          circle={circle}
          checkIns={checkIns}
          writeExperience={writeExperience}
          onClose={() => setChoosing(false)}
        />
      )}
      {cardGuide}
      {redPacket}
    </>
  );
}
