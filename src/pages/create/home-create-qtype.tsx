/*
 * Lets the member pick one question type and opens the question form with it. The loaded labels
 * and the chosen one are drawn by two grids that share their props, so a press in either runs
 * through the same toggle.
 */
import { useState } from 'react';

import { fields } from '@/base/fields';
import { ChipGrid } from '@/components/Picker/ChipGrid';
import { PickerPage, PickerSection } from '@/components/Picker/PickerPage';
import { PostType } from '@/models/PostType';
import { QuestionFormExit, QuestionFormKind } from '@/models/QuestionForm';
import { open } from '@/platform/navigation';
import { Api } from '@/services/api';
import { Button } from '@/ui/Button';
import { Band } from '@/ui/Divider';
import { useRows } from '@/utils/loading/useRows';

const COLUMNS = 3;

/**
 * The raw record is kept beside the two fields shown, because the question form is handed the
 * whole record.
 */
function readLabel(record: unknown) {
  const from = fields(record);
  return { id: from.text('id'), title: from.text('title'), record };
}

type Label = ReturnType<typeof readLabel>;

/** The first step of a question begun on the home tab: of which type it is. */
export default function QuestionTypePage() {
  const labels = useRows(() => Api.postsLabels({ pid: '' }), readLabel);
  const [chosen, setChosen] = useState<Label>();

  // Compares ids, not objects, so a label still counts as chosen if the rows are read anew.
  const isChosen = ({ id }: Label) => id === chosen?.id;
  const chips = {
    columns: COLUMNS,
    isChosen,
    // A second press on the chosen label clears the choice. The upper grid holds nothing but that
    // label, so a press there always removes it.
    onPress: (label: Label) => setChosen(isChosen(label) ? undefined : label),
  };

  // The button is disabled until something is chosen, so there is a record to turn into JSON.
  function ask() {
    const selectedLabel = JSON.stringify(chosen?.record);
    open('/pages/create/new-index', {
      from: QuestionFormExit.circleQuestions,
      pageType: QuestionFormKind.question,
      type: PostType.question,
      selectedLabel,
    });
  }

  return (
    <PickerPage title="选择问题类型">
      <PickerSection title="已选" action={<Button title="确定" size={28} disabled={!chosen} onPress={ask} />}>
        <ChipGrid {...chips} items={chosen ? [chosen] : []} removes />
      </PickerSection>
      <Band />
      <PickerSection title="问题类型">
        <ChipGrid {...chips} items={labels} />
      </PickerSection>
    </PickerPage>
  );
}
