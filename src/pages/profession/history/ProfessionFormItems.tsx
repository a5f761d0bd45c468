/*
 * Lays out the rows of a history form by the input type of each item, with a profession row on top
 * for work entries. Every row reads from the store and writes back to it, so the page around it
 * can check and send the answers without being told of changes. The pickers open on other pages or
 * as sheets, and their choices come back through the store too.
 */
import { useState } from 'react';
import { View } from 'react-native';

import { space } from '@/base/tokens';
import { type ProfessionFormItem, ProfessionInputType } from '@/models/ProfessionFormItem';
import { STUDENT_PROFESSION_ID } from '@/models/ProfessionItem';
import { createStyles } from '@/platform/size';
import { store, useAppSelector } from '@/store';
import { professionActions } from '@/store/profession';
import { Field } from '@/ui/Field';
import { Row } from '@/ui/Row';
import { Text } from '@/ui/Text';
import { OptionSheet } from '@/ui/WheelSheet';

import { holdAnswer } from '../forms/answers';
import { FormItemRow, useAnswerText } from '../forms/FormItemRow';
import { useProfessions } from '../forms/useProfessions';
import { useItemPicker } from '../pickers/useItemPicker';
import { PeriodRow } from './PeriodRow';

/**
 * The same two dates under different names: start and end for work, enrolment and graduation for
 * education.
 */
const WORK_PERIOD = { beginName: '开始时间', endName: '结束时间' };
const STUDY_PERIOD = { beginName: '入学时间', endName: '毕业时间' };

interface ProfessionFormItemsProps {
  formItemList: readonly ProfessionFormItem[];
  /** For a work entry, whose form follows the profession chosen in its first row. */
  isShowProfession: boolean;
}

export function ProfessionFormItems({ formItemList, isShowProfession }: ProfessionFormItemsProps) {
  // One picker is shared by all rows, so its guard against a second tap holds across them and not
  // just within one row.
  const pick = useItemPicker();

  // Maps an item to its row. Hidden items give `null` and take no space. The default leaves typed
  // and picked items to `FormItemRow`, which also shows the kinds that it cannot edit.
  function rowOf(item: ProfessionFormItem) {
    switch (item.inputType) {
      case ProfessionInputType.hidden:
        return null;
      case ProfessionInputType.longText:
        return <LongText key={item.id} item={item} />;
      case ProfessionInputType.period:
        return (
          <PeriodRow key={item.id} label={item.label} {...(isShowProfession ? WORK_PERIOD : STUDY_PERIOD)} />
        );
      default:
        return <FormItemRow key={item.id} item={item} onPick={pick} />;
    }
  }

  return (
    <>
      {isShowProfession && <ProfessionRow />}
      {formItemList.map(rowOf)}
    </>
  );
}

function ProfessionRow() {
  // The student profession is taken out, as this row belongs to work entries. The sheet answers
  // with an index into this filtered list, so names and lookup must both use `offered`: with the
  // student first among three, index 0 means the second profession.
  const offered = useProfessions()?.filter(({ id }) => id !== STUDENT_PROFESSION_ID);
  const chosen = useAppSelector((state) => state.profession.profession);
  const [choosing, setChoosing] = useState(false);
  // Covers both a list still loading and an empty one: there is nothing to choose from, so the row
  // is left out. It has to stay below the hooks, which must run on every render.
  if (!offered?.length) return null;

  return (
    <>
      <Row form label="职业" value={chosen?.name} placeholder="请选择" onPress={() => setChoosing(true)} />
      {choosing && (
        <OptionSheet
          title="职业"
          options={offered.map(({ name }) => name)}
          onChoose={(index) => store.dispatch(professionActions.inputMajor(offered[index]))}
          onClose={() => setChoosing(false)}
        />
      )}
    </>
  );
}

/**
 * Several lines of text under a heading. The answer is kept in the same way as that of a one-line
 * item, so `completeAnswers` treats both alike.
 */
function LongText({ item }: { item: ProfessionFormItem }) {
  const answer = useAnswerText(item);
  return (
    <View style={styles.longText}>
      <Text role="heading" variant="title" weight="400">
        {item.label}
      </Text>
      <Field
        multiline
        aria-label={item.label}
        placeholder={item.placeholder}
        value={answer}
        onChangeText={(text) => holdAnswer(item, text)}
      />
    </View>
  );
}

const styles = createStyles({
  longText: { gap: 12, padding: space.form },
});
