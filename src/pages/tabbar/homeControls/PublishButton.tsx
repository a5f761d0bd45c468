import { useState } from 'react';

import { color, radius, shadow } from '@/base/tokens';
import { type CreateChoice, CreateMenu } from '@/components/CreateMenu';
import { open } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Icon } from '@/ui/Icon';
import { Tap } from '@/ui/Tap';

import { guideIfUncertified } from './certificationGuide';

const composers: Record<CreateChoice['type'], () => void> = {
  动态: () => open('/pages/create/home-create', { createType: 0, circleId: '' }),
  经验: () => open('/pages/create/home-create', { createType: 1, circleId: '' }),
  病例: () => open('/pages/create/add-case2', { type: 16, isHome: true }),
  问题: () => open('/pages/create/home-create-qtype'),
  回答: () => open('/pages/circle/invite-answer', { initPage: 1 }),
};

/** The round button with its sheet. */
export function PublishButton() {
  const [isChoosing, setChoosing] = useState(false);

  function choose({ type }: CreateChoice) {
    setChoosing(false);
    if (!guideIfUncertified()) composers[type]();
  }

  return (
    <>
      <Tap label="发布" onPress={() => setChoosing(true)} style={styles.button}>
        <Icon name="plus-bold" size={24} color="white" />
      </Tap>
      {isChoosing && <CreateMenu showDaka={false} onSubmit={choose} onClose={() => setChoosing(false)} />}
    </>
  );
}

const styles = createStyles({
  button: {
    position: 'absolute',
    right: 10,
    bottom: 54,
    width: 48,
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.pill,
    backgroundColor: color.act,
    boxShadow: shadow.floatAct,
  },
});
