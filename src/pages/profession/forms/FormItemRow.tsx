/*
 * Draws one form item with the answer that the store holds under its id. A text item writes each
 * change straight to the store, while an item with a picker is handed to `onPick` and gets its
 * answer later, when the picker page writes to the same place. The row therefore keeps no state of
 * its own.
 */
import { InputRow } from '@/components/FormPage/InputRow';
import { answerText } from '@/models/formAnswer';
import { type ProfessionFormItem, ProfessionInputType } from '@/models/ProfessionFormItem';
import { useAppSelector } from '@/store';
import { Row } from '@/ui/Row';

import { hasPicker } from '../pickers/useItemPicker';
import { holdAnswer } from './answers';

interface FormItemRowProps {
  item: ProfessionFormItem;
  onPick: (item: ProfessionFormItem) => void;
}

/**
 * Answers are looked up by item id alone, so two items with the same id would show the same
 * answer.
 */
export const useAnswerText = ({ id }: ProfessionFormItem) =>
  useAppSelector((state) => answerText(state.profession.inputData[id]));

/** An item that is typed in one line or picked on another page. One of any other kind only shows its answer. */
export function FormItemRow({ item, onPick }: FormItemRowProps) {
  const answer = useAnswerText(item);

  if (item.inputType === ProfessionInputType.text) {
    return (
      <InputRow
        label={item.label}
        placeholder={`请输入${item.label}`}
        value={answer}
        onChangeText={(text) => holdAnswer(item, text)}
      />
    );
  }
  // Text items have returned above, so what gets here without a picker is of another kind, and has
  // no `onPress`.
  if (!hasPicker(item)) return <Row form arrow label={item.label} value={answer} />;
  return <Row form label={item.label} value={answer} placeholder="请选择" onPress={() => onPick(item)} />;
}
