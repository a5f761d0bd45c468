import { useState } from 'react';

import { color, radius, shadow } from '@/base/tokens';
import { type CreateChoice, CreateMenu } from '@/components/CreateMenu';
import { Icon } from '@/components/Icon';
import { Tap } from '@/components/Tap';
import { open, type PageAddress, pageAddress } from '@/platform/navigation';
import { createStyles } from '@/platform/size';

import { guideIfUncertified } from './certificationGuide';

const PAGES: Record<CreateChoice['type'], PageAddress> = {
  动态: pageAddress('/pages/create/home-create', { createType: 0, circleId: '' }),
  经验: pageAddress('/pages/create/home-create', { createType: 1, circleId: '' }),
  病例: pageAddress('/pages/create/add-case2', { type: 16, isHome: true }),
  问题: pageAddress('/pages/create/home-create-qtype'),
  回答: pageAddress('/pages/circle/invite-answer', { initPage: 1 }),
};

export function PublishButton() {
  const [isChoosing, setChoosing] = useState(false);

  function publish({ type }: CreateChoice) {
    setChoosing(false);
    if (!guideIfUncertified()) open(PAGES[type]);
  }

  return (
    <>
      <Tap label="发布" onPress={() => setChoosing(true)} style={styles.button}>
        <Icon name="plus-bold" size={24} color="white" />
      </Tap>
      {isChoosing && <CreateMenu showDaka={false} onClose={() => setChoosing(false)} onSubmit={publish} />}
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
