/*
 * Builds the structured case form, in which a case can be meant for several departments.
 * `useDesks` fills the composer's choices with the remembered departments, and their ids go to
 * `useCaseForm` together with `particulars`, which turns draft and choices into this form's own
 * fields. The texts come from shared row lists that serve both the sections and `REQUIRED`.
 * Departments and keywords live in the choices, the other values in the draft.
 */
import { useState } from 'react';
import { View } from 'react-native';

import { type Choices, ComposerFrame, ComposerSection, useChoices } from '@/components/Composer';
import { useOpen } from '@/platform/navigation';
import { useObserved } from '@/platform/observed';
import { createStyles } from '@/platform/size';
import { Band } from '@/ui/Divider';
import { Text } from '@/ui/Text';

import { Desks, RelatedDiseases, Keywords, Outcomes } from './caseForm/choices';
import { readRemembered, type Remembered, useCaseDepartment, useRemember } from './caseForm/departments';
import type { CaseValues, FieldName } from './caseForm/draft';
import { MissingField, Required } from './caseForm/Required';
import { AgeRow, FormRow, GenderRow, ROW_INSET, RowLabel, VisitDay } from './caseForm/rows';
import { namesOf, Pictures, Section, TextSections, TitleField } from './caseForm/sections';
import { BODY, INTRODUCTION, SUMMARY, TITLE_HINT } from './caseForm/structuredTexts';
import { useCaseForm } from './caseForm/useCaseForm';

/** The first two are told by their names, all others in the order of the form. */
const REQUIRED: readonly FieldName[] = [
  'diseases',
  'outcomes',
  'title',
  ...namesOf(INTRODUCTION),
  'age',
  'visitDay',
  'departments',
  ...namesOf(SUMMARY),
  ...namesOf(BODY),
  'keywords',
];

/**
 * Both attachment fields send only the ids of their files. The outcome is split in two:
 * `patient_outcome` is the text, and `patient_outcome_status` takes the draft's `outcomes`. The
 * keywords are read when this function is called, so the latest list counts.
 */
const particulars = (values: CaseValues, { keywords }: Choices) => ({
  // This form does not ask for the flat form's three histories.
  chief_complaint: '1',
  history_present_illness: '1',
  past_medical_history: '1',
  specificity_introduction: values.specificity_introduction,
  symptom_char: values.symptom_char,
  treatment_cycles: values.treatment_cycles,
  patient_outcome: values.patient_outcome,
  patient_outcome_status: values.outcomes,
  general_introduction: values.general_introduction,
  differential_diagnosis: values.differential_diagnosis,
  treatment: values.treatment,
  treatment_attachments: values.treatment_attachments.map(({ id }) => id),
  treatment_outcome: values.treatment_outcome,
  discussion_inspiration: values.discussion_inspiration,
  more_attachments: values.more_attachments.map(({ id }) => id),
  case_keywords: keywords.get(),
});

/** An illness case in its structured form: a summary, six sections, and keywords. */
export default function StructuredCaseFormPage() {
  const { desks, remembered } = useDesks();
  // `department` may be a list here, because the remembered value is passed on just as it was
  // read.
  const { department, circleId } = useCaseDepartment(remembered);

  // `checkType` holds one id, `departmentIds` all of them. Without a circle only a single
  // department can supply it: one with id 7 gives 7, while a list gives undefined, as no member of
  // it stands for the rest.
  const { draft, frame, cardGuide, missing } = useCaseForm({
    checkType: circleId || (Array.isArray(department) ? undefined : department?.id),
    departmentIds: desks.map(({ id }) => id),
    required: REQUIRED,
    particulars,
    refusalText: '发布失败',
  });

  return (
    <MissingField value={missing}>
      <ComposerFrame title="写病例" {...frame} onlyAsks="back">
        <TitleField draft={draft} hint={TITLE_HINT} />
        <TextSections draft={draft} rows={INTRODUCTION} />

        <Break />
        <ComposerSection title="病例摘要" style={styles.summary}>
          <Text role="heading" variant="name" weight="600">
            基本信息
          </Text>
        </ComposerSection>
        <GenderRow draft={draft} />
        <AgeRow draft={draft} />
        <Required name="visitDay" words="请选择就诊时间" insetX={ROW_INSET}>
          <FormRow>
            <VisitDay draft={draft} arrow style={styles.day}>
              <RowLabel>就诊时间：</RowLabel>
            </VisitDay>
          </FormRow>
        </Required>
        <RelatedDiseases />
        <Desks />
        <TextSections draft={draft} rows={SUMMARY} />
        <Outcomes draft={draft} />

        <Break />
        <ComposerSection title="病例正文" style={styles.body} />
        <TextSections draft={draft} rows={BODY} />
        <Section title="更多附件" hint="如有其他补充附件可上传非必选">
          <Pictures draft={draft} name="more_attachments" />
        </Section>
        <Section title="关键字" hint="如人体系统、疾病">
          <Keywords />
        </Section>
        {cardGuide}
      </ComposerFrame>
    </MissingField>
  );
}

/** The departments that the case is meant for. They begin as the last case left them. */
function useDesks() {
  const { departments } = useChoices();
  const desks = useObserved(departments);
  // Undefined means that the read is not done. An object without `remembered` means that it is
  // done and found nothing, and from then on the member's own choice may be remembered.
  const [read, setRead] = useState<{ remembered?: Remembered }>();

  useOpen(async () => {
    const remembered = await readRemembered();
    // `desks` is the list as this callback's render saw it. If the choices hold another list once
    // the read is done, departments were set in the meantime, and the remembered ones must not
    // replace them. A single remembered department becomes a list of one.
    if (remembered && departments.get() === desks) departments.set([remembered].flat());
    // Comes after the departments are filled in, since it is what lets `useRemember` see the list.
    // The other way round, the empty list could be remembered first.
    setRead({ remembered });
  });
  // Not before the read: the empty list would take the remembered one's place.
  useRemember(read && desks);

  return { desks, remembered: read?.remembered };
}

/**
 * The margin sits on a wrapper, so the band itself keeps its own look.
 */
function Break() {
  return (
    <View style={styles.break}>
      <Band />
    </View>
  );
}

const styles = createStyles({
  break: { marginTop: 16 },
  summary: { gap: 7 },
  body: { marginBottom: -4 },
  day: { flex: 1 },
});
