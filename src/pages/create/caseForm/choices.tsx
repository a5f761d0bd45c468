/*
 * Draws the diseases, departments, outcomes and keywords of a case, with buttons to the picker
 * pages where needed. Three of them live in the composer's shared choices, which the picker pages
 * fill and these components observe; the outcomes lie in the draft. A tap on a chosen chip writes
 * a new, shorter list back, which redraws the row. Each choice sits in `Required` under its field
 * name, so a failed attempt to publish can mark it.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';

import { settings } from '@/base/settings';
import { ChipRow, ComposerSection, useChoices } from '@/components/Composer';
import { open } from '@/platform/navigation';
import { useObserved } from '@/platform/observed';
import { createStyles } from '@/platform/size';
import { Button } from '@/ui/Button';
import { Text } from '@/ui/Text';

import { ButtonAndChips } from './ButtonAndChips';
import { DiseaseChips } from './diseases';
import { type Draft, type FieldName, useDraftValue } from './draft';
import { AROUND_CHIPS, Required } from './Required';
import { FormRow, ROW_INSET } from './rows';

// The structured form's choices that are shown as chips.

const OUTCOMES = ['痊愈', '死亡', '缠绵', '后遗', '复发'];

/**
 * Outcomes and keywords are plain strings, so each is its own title.
 */
const itself = (text: string) => text;

interface ChoiceRowProps {
  name: FieldName;
  label: string;
  placeholder: string;
  isEmpty: boolean;
  button: string;
  onPress: () => void;
  children: ReactNode;
}

/**
 * Shows the placeholder until something is chosen, then the chips. The button's title also makes
 * the message: 选择科室 gives 请选择科室.
 */
function ChoiceRow({ name, label, placeholder, isEmpty, button, onPress, children }: ChoiceRowProps) {
  return (
    <Required name={name} words={`请${button}`} insetX={ROW_INSET}>
      <FormRow label={label}>
        <View style={styles.chosen}>
          {isEmpty ? (
            <Text variant="name" weight="400" color="hint">
              {placeholder}
            </Text>
          ) : (
            children
          )}
        </View>
        <Button title={button} kind="soft" size={28} onPress={onPress} style={styles.rowButton} />
      </FormRow>
    </Required>
  );
}

export function RelatedDiseases() {
  const { departments, diseases } = useChoices();

  // Reads the departments at the moment of the tap, so this component need not redraw when they
  // change. With 9 and 13 chosen it opens the picker with id 9 and `hide` 1; with 9 alone `hide`
  // is 0.
  function openPicker() {
    const [first, ...others] = departments.get();
    const id = first?.id ?? settings.defaultIds.department;
    open('/pages/create/select-illness', { id, hide: others.length > 0 ? 1 : 0 });
  }

  return (
    <ChoiceRow
      name="diseases"
      label="相关疾病："
      placeholder="可多选疾病 主要疾病首选"
      isEmpty={useObserved(diseases).length === 0}
      button="添加疾病"
      onPress={openPicker}
    >
      <DiseaseChips />
    </ChoiceRow>
  );
}

/**
 * Removal goes by id, so the ids in the list have to be distinct.
 */
export function Desks() {
  const { departments } = useChoices();
  const desks = useObserved(departments);
  return (
    <ChoiceRow
      name="departments"
      label="适用科室："
      placeholder="选择适合阅读此病例的科室"
      isEmpty={desks.length === 0}
      button="选择科室"
      onPress={() => open('/pages/create/add-case-choose-desk')}
    >
      <ChipRow
        wraps
        removes
        items={desks}
        titleOf={(desk) => desk.title}
        onPress={({ id }) => departments.set(desks.filter((desk) => desk.id !== id))}
      />
    </ChoiceRow>
  );
}

/**
 * The two rows divide the work: chips under 已选 only remove, options below only add. A tap on a
 * chosen option does nothing, which keeps the list free of duplicates and in the order of
 * choosing.
 */
export function Outcomes({ draft }: { draft: Draft }) {
  const [chosen, setChosen] = useDraftValue(draft, 'outcomes');
  const hasChosen = chosen.length > 0;
  return (
    <ComposerSection>
      {hasChosen && (
        <ChipRow
          removes
          caption="已选"
          items={chosen}
          titleOf={itself}
          onPress={(outcome) => setChosen(chosen.filter((other) => other !== outcome))}
        />
      )}
      <Required name="outcomes" words="请选择" {...AROUND_CHIPS}>
        <ChipRow
          caption={hasChosen ? '' : undefined}
          items={OUTCOMES}
          titleOf={itself}
          isChosen={(outcome) => chosen.includes(outcome)}
          onPress={(outcome) => chosen.includes(outcome) || setChosen([...chosen, outcome])}
        />
      </Required>
    </ComposerSection>
  );
}

export function Keywords() {
  const { keywords } = useChoices();
  const typed = useObserved(keywords);
  // Goes by position and not by word: if the same word stood there twice, only the tapped one
  // would go.
  const remove = (index: number) => keywords.set(typed.filter((_, other) => other !== index));
  return (
    <ButtonAndChips name="keywords" title="添加关键字" onPress={() => open('/pages/create/add-keyword')}>
      <ChipRow wraps removes items={typed} titleOf={itself} onPress={(_, index) => remove(index)} />
    </ButtonAndChips>
  );
}

const styles = createStyles({
  chosen: { flex: 1, paddingVertical: 11 },
  rowButton: { alignSelf: 'flex-start', marginTop: 10 },
});
