/*
 * Wraps the shared general form with a choice of circle, made either on the circle picker page or
 * by tapping a chip of the common circles. Both ways end in one piece of state, of which the form
 * itself receives just the id.
 */
import { useState } from 'react';

import { space } from '@/base/tokens';
import { ChipRow, useChoices } from '@/components/Composer';
import { ChoiceRow } from '@/components/Composer/general/blocks';
import { GeneralForm } from '@/components/Composer/general/GeneralForm';
import { type OfferedCircle, readOfferedCircle } from '@/components/Composer/general/offeredCircle';
import { useEvent } from '@/platform/events';
import { open } from '@/platform/navigation';
import { createStyles } from '@/platform/size';

import { useCommonCircles } from './circles/useCommonCircles';

/** A post of the kind that the query asks for, a question, or an answer. */
export default function GeneralComposerPage() {
  const common = useCommonCircles(readOfferedCircle);
  // Undefined until a circle is chosen. The chips compare ids through String, so an id of 5 and
  // one of '5' mark the same chip.
  const [circle, setCircle] = useState<OfferedCircle>();
  // The picker's payload calls the label name, while the row and the chips read title.
  useEvent(useChoices().circleChosen, ({ id, name }) => setCircle({ id, title: name }));

  return (
    <GeneralForm
      mentions
      chosenCircleId={circle?.id}
      circleChoice={
        <>
          <ChoiceRow
            label="选择小组"
            value={circle?.title}
            onPress={() => open('/pages/create/select-circle')}
          />
          <ChipRow
            items={common}
            titleOf={({ title }) => title}
            isChosen={({ id }) => String(id) === String(circle?.id)}
            onPress={(tapped) => setCircle(tapped)}
            style={styles.chips}
          />
        </>
      }
    />
  );
}

const styles = createStyles({
  chips: { marginHorizontal: space.card },
});
