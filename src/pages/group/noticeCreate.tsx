import { useState } from 'react';

import type { Id } from '@/base/fields';
import { ChipRow, DividedSection } from '@/components/Composer';
import { GeneralForm } from '@/components/Composer/general/GeneralForm';
import { readOfferedCircle } from '@/components/Composer/general/offeredCircle';
import { CircleListType } from '@/models/CircleStation';
import { Api } from '@/services/api';
import { useRows } from '@/utils/loading/useRows';

/** A circle's notice, written by one of its administrators. Another query makes it a composer of posts. */
export default function NoticeComposerPage() {
  const departments = useRows(
    () => Api.queryCircleConfig({ type: CircleListType.ownDepartments }),
    readOfferedCircle,
    { everyShow: true },
  );
  const [chosenId, setChosenId] = useState<Id>();

  return (
    <GeneralForm
      writesNotices
      chosenCircleId={chosenId}
      fallbackCheckType="1"
      rewardPlace="dakaMoney"
      circleChoice={
        <DividedSection title="选择科室">
          <ChipRow
            wraps
            items={departments}
            titleOf={({ title }) => title}
            isChosen={({ id }) => id === chosenId}
            onPress={({ id }) => setChosenId(id === chosenId ? undefined : id)}
          />
        </DividedSection>
      }
    />
  );
}
