/*
 * Builds the flat case form and ties its parts to one draft. `useDepartment` settles the
 * department first, because `useCaseForm` needs its id and `checkType`; the draft, frame and
 * missing field that come back feed the rows. Diseases are kept in the composer's choices and not
 * in the component's state, and a new department empties them. `MissingField` wraps the whole
 * form, so that the marked fields can learn which of them is missing.
 */
import { useState } from 'react';

import { ComposerFrame, ComposerSection, useChoices } from '@/components/Composer';
import { MediaPicker } from '@/components/MediaPicker';
import SelectModel from '@/components/SelectModel';
import type { Department } from '@/models/Department';
import { open, useOpen } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Icon } from '@/ui/Icon';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

import { ButtonAndChips } from './caseForm/ButtonAndChips';
import { readRemembered, useCaseDepartment, useRemember } from './caseForm/departments';
import { DiseaseChips } from './caseForm/diseases';
import { type Draft, type FieldName, useDraftValue } from './caseForm/draft';
import { MissingField, Required } from './caseForm/Required';
import { AgeRow, FormRow, GenderRow, ROW_INSET, useChoosing, VisitDay } from './caseForm/rows';
import {
  CheckedPictures,
  namesOf,
  Section,
  type TextRow,
  TextSections,
  TitleField,
} from './caseForm/sections';
import { useCaseForm } from './caseForm/useCaseForm';

/**
 * The order counts twice: the rows are drawn in it, and `namesOf` carries it into `REQUIRED`. A
 * row added here becomes a required field too.
 */
const FINDINGS: readonly TextRow[] = [
  { name: 'chief_complaint', title: '主诉：' },
  { name: 'history_present_illness', title: '现病史：' },
  { name: 'past_medical_history', title: '既往病史：' },
  { name: 'examination', title: '检查：' },
  { name: 'diagnosis', title: '初步诊断：' },
];

/**
 * Kept apart from the findings because the disease section stands between the two groups.
 */
const TREATMENT: readonly TextRow[] = [{ name: 'treatment_and_medication', title: '治疗方法/用药：' }];

/** The first is told by its name, all others in the order of the form. */
const REQUIRED: readonly FieldName[] = [
  'diseases',
  'title',
  'departments',
  'visitDay',
  'age',
  ...namesOf(FINDINGS),
  ...namesOf(TREATMENT),
];

/** An illness case in its flat form: one department and six texts. */
export default function FlatCaseFormPage() {
  const { all, department, checkType, choose } = useDepartment();
  // `departmentIds` is empty until a department is known. It holds one id at most, since this form
  // asks for a single department.
  const { draft, frame, cardGuide, missing } = useCaseForm({
    checkType,
    departmentIds: department ? [department.id] : [],
    required: REQUIRED,
  });

  // The department and the visit day share one row, so their two `Required` marks are nested
  // around it.
  return (
    <MissingField value={missing}>
      <ComposerFrame title="写病例" {...frame} onlyAsks="back">
        <TitleField draft={draft} />
        <Required name="departments" words="请选择科室" insetX={ROW_INSET}>
          <Required name="visitDay" words="请选择就诊时间" insetX={ROW_INSET}>
            <FormRow>
              <DepartmentChoice all={all} department={department} choose={choose} />
              <VisitDay draft={draft} placeholder="请输入就诊时间" style={styles.day}>
                <Text>就诊时间：</Text>
              </VisitDay>
            </FormRow>
          </Required>
        </Required>
        <GenderRow draft={draft} />
        <AgeRow draft={draft} />
        <TextSections draft={draft} rows={FINDINGS} />
        <ComposerSection>
          <ButtonAndChips
            name="diseases"
            title="选择疾病"
            onPress={() => open('/pages/create/select-illness', { id: department?.id ?? '' })}
          >
            <DiseaseChips />
          </ButtonAndChips>
        </ComposerSection>
        <TextSections draft={draft} rows={TREATMENT} />
        <Attachments draft={draft} />
        {cardGuide}
      </ComposerFrame>
    </MissingField>
  );
}

/**
 * Settles the department from two sources: the member's own choice in this form, and what
 * `useCaseDepartment` gives, which takes the remembered one into account. The result is remembered
 * in turn for a later case.
 */
function useDepartment() {
  const { diseases } = useChoices();
  const [chosen, setChosen] = useState<Department>();
  const [remembered, setRemembered] = useState<Department>();
  // What is remembered may be one department or a list, as the structured form keeps several.
  // Wrapping and flattening treats both alike: A gives A, [A, B] gives A, and nothing or an empty
  // list gives undefined.
  useOpen(async () => setRemembered([await readRemembered()].flat()[0]));
  const { all, department: given, circleId } = useCaseDepartment(remembered);
  // A choice made by hand wins, even if the remembered department is read only afterwards.
  const department = chosen ?? given;
  useRemember(department);

  function choose(next: Department) {
    setChosen(next);
    // The disease page is opened with the department's id, so diseases picked under the former
    // department must not stay with the new one.
    diseases.set([]);
  }
  // The chosen department's id comes first, then the circle's, then the given department's. `||`
  // rather than `??` lets an empty `circleId` fall through to the given id; the brackets are
  // required where the two operators mix.
  return { all, department, checkType: chosen?.id ?? (circleId || given?.id), choose };
}

/**
 * The props are the result of `useDepartment` without `checkType`, so a change there shows up here
 * as a type error. The chooser is mounted only while open, and so starts from the present
 * department each time.
 */
function DepartmentChoice({ all, department, choose }: Omit<ReturnType<typeof useDepartment>, 'checkType'>) {
  const choosing = useChoosing();
  return (
    <>
      <Tap onPress={choosing.start} style={styles.department}>
        <Text>科室：</Text>
        <Text numberOfLines={1} style={styles.name}>
          {department?.title}
        </Text>
        <Icon name="caret-down" size={13} color="meta" style={styles.mark} />
      </Tap>
      {choosing.isOpen && (
        <SelectModel
          modelType="circle"
          title="选择科室"
          selectList={all}
          defaultSelect={department}
          onSubmit={choose}
          onClose={choosing.end}
        />
      )}
    </>
  );
}

function Attachments({ draft }: { draft: Draft }) {
  // The pictures live in the draft under "medias". A change that brings no `images` leaves them
  // alone, while an empty list is truthy and clears them.
  const [pictures, setPictures] = useDraftValue(draft, 'medias');
  return (
    <Section title="附件：">
      <CheckedPictures name="medias">
        <MediaPicker
          isHiddenMarginLfet
          images={pictures}
          onChange={({ images }) => images && setPictures(images)}
        />
      </CheckedPictures>
    </Section>
  );
}

const styles = createStyles({
  department: { flex: 1, alignSelf: 'stretch', flexDirection: 'row', alignItems: 'center' },
  name: { flexShrink: 1 },
  mark: { marginLeft: 3 },
  day: { minWidth: 181, gap: 0 },
});
