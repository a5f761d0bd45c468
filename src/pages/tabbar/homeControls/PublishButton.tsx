/*
 * Opens a sheet of things to publish and leads to the form for the one chosen. The choice passes
 * from the sheet to choose, which closes the sheet, checks certification and looks up the opener
 * in composers.
 */
import { useState } from 'react';

import { USING_GATE } from '@/components/CardGuide/gates';
import { useCardGuide } from '@/components/CardGuide/useCardGuide';
import { type CreateChoice, CreateMenu } from '@/components/CreateMenu';
import { PostFormKind } from '@/models/PostFormKind';
import { PostType } from '@/models/PostType';
import { open } from '@/platform/navigation';
import { RoundButton } from '@/ui/FloatingButton';

/**
 * The key type covers each kind of choice in the sheet, so a new kind without an entry here fails
 * the type check.
 */
const composers: Record<CreateChoice['type'], () => void> = {
  动态: () => open('/pages/create/home-create', { createType: PostFormKind.post, circleId: '' }),
  经验: () => open('/pages/create/home-create', { createType: PostFormKind.experience, circleId: '' }),
  病例: () => open('/pages/create/add-case2', { type: PostType.illnessCase, isHome: true }),
  问题: () => open('/pages/create/home-create-qtype'),
  回答: () => open('/pages/circle/invite-answer', { initPage: 1 }),
};

/** The round button with its sheet. */
export function PublishButton() {
  const [isChoosing, setChoosing] = useState(false);
  const [checkCertified, cardGuide] = useCardGuide(USING_GATE);

  // The sheet closes before the check, so it is gone even when the member is held back and the
  // guide has to show.
  function choose({ type }: CreateChoice) {
    setChoosing(false);
    if (checkCertified()) composers[type]();
  }

  return (
    <>
      <RoundButton label="发布" place={{ right: 10, bottom: 54 }} onPress={() => setChoosing(true)} />
      {isChoosing && <CreateMenu showDaka={false} onSubmit={choose} onClose={() => setChoosing(false)} />}
      {cardGuide}
    </>
  );
}
