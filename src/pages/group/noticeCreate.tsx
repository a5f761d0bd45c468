import { useState } from 'react';

import type { Id } from '@/base/fields';
import { ChipRow, DividedSection } from '@/components/Composer';
import { GeneralForm } from '@/components/Composer/general/GeneralForm';
import { type OfferedCircle, readOfferedCircle } from '@/components/Composer/general/offeredCircle';
import { CircleListType } from '@/models/CircleStation';
import { useShow } from '@/platform/navigation';
import { Api } from '@/services/api';
import { attempt, rowsOf, succeeded } from '@/services/response';

/** A circle's notice, written by one of its administrators. Another query makes it a composer of posts. */
export default function NoticeComposerPage() {
  const [departments, setDepartments] = useState<readonly OfferedCircle[]>([]);
  const [chosenId, setChosenId] = useState<Id>();

  useShow(async () => {
    const response = await attempt(Api.queryCircleConfig({ type: CircleListType.ownDepartments }));
    if (succeeded(response)) setDepartments(rowsOf(response).map(readOfferedCircle));
  });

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
