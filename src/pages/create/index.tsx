import { useState } from 'react';

import { space } from '@/base/tokens';
import { ChipRow, circleSelected, useMentions } from '@/components/Composer';
import { ChoiceRow } from '@/components/Composer/general/blocks';
import { GeneralForm } from '@/components/Composer/general/GeneralForm';
import type { CircleStation } from '@/models/CircleStation';
import { useEvent } from '@/platform/events';
import { open } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { store } from '@/store';
import { createActions } from '@/store/create';

import { useCommonCircles } from './circles/useCommonCircles';

const appendToDraft = (mention: string) => store.dispatch(createActions.addContent(mention));

/** A post of the kind that the query asks for, a question, or an answer. */
export default function GeneralComposerPage() {
  const common = useCommonCircles();
  const [circle, setCircle] = useState<CircleStation>();
  useEvent(circleSelected, setCircle);
  const mentionedIn = useMentions(appendToDraft);

  return (
    <GeneralForm
      mentionedIn={mentionedIn}
      chosenCircleId={circle?.id}
      circleChoice={
        <>
          <ChoiceRow
            label="选择小组"
            value={circle?.name}
            onPress={() => open('/pages/create/select-circle')}
          />
          <ChipRow
            items={common}
            titleOf={({ name }) => name}
            isChosen={({ id }) => id === circle?.id}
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
