import { useState, useSyncExternalStore } from 'react';

import type { Id } from '@/base/fields';
import { announcePost, type Choices, type Rule, useChoices, usePublish } from '@/components/Composer';
import { PostType } from '@/models/PostType';
import { appObject } from '@/platform/appObject';
import { toastSuccess } from '@/platform/dialogs';
import { back, open, type Query, useQuery } from '@/platform/navigation';
import { Api } from '@/services/api';
import { succeeded } from '@/services/response';
import { useOwnProfile } from '@/utils/account/useOwnProfile';
import type { Stay } from '@/utils/forms/useSendForm';
import { requestNotification } from '@/utils/notifications/requestNotification';

import { ChoiceFor } from '../circles/ChoiceFor';
import { needsDisease } from './diseases';
import { type CaseValues, createDraft, type Draft, hasEntries, type TextKey, useDraftValue } from './draft';

export const INCOMPLETE = '缺少字段未填写';

const STAYS_MS = 800;

type CaseRecord = NonNullable<Parameters<typeof Api.createPost>[0]>;

/** What sets one case form apart from the other. */
interface Variant {
  /** The department that the case belongs to. */
  checkType: Id | undefined;
  /** The departments that it is meant for; at least one. */
  departmentIds: readonly Id[];
  /** All of them have to be filled. */
  texts: readonly { name: TextKey }[];
  /** Asked after the diseases and before the missing fields. */
  rules?: (values: CaseValues, choices: Choices) => readonly Rule[];
  /** Added to what both forms send, or put in its place. */
  particulars?: (values: CaseValues, choices: Choices) => CaseRecord;
  /** Shown for a refusal in place of the server's words. */
  refusalText?: string;
}

/** A case from its empty draft to its publication, directly or, from the home tab, by the circle chooser. */
export function useCaseForm(variant: Variant) {
  const query = useQuery<'/pages/create/add-case2'>();
  const [draft] = useState(createDraft);
  const choices = useChoices();
  // The member may have been certified since the last look.
  useOwnProfile();

  const record = () => caseRecord(draft.get(), choices, variant, query);
  const handOn = () =>
    open('/pages/create/home-select-circle', { type: ChoiceFor.case, params: JSON.stringify(record()) });

  async function send() {
    const response = await Api.createPost(record());
    return !succeeded(response) && variant.refusalText ? variant.refusalText : response;
  }

  const { frame, cardGuide } = usePublish({
    hasWork: useSyncExternalStore(draft.subscribe, () => hasEntries(draft.get())),
    certifiedOnly: true,
    rules: () => caseRules(draft.get(), choices, variant),
    media: useAllPictures(draft),
    ...(query.isHome
      ? { handOn }
      : { send, onAccepted: (response) => announcePost(response, STAYS_MS + 2000), leave }),
  });
  return { draft, frame, cardGuide };
}

function useAllPictures(draft: Draft) {
  const [medias] = useDraftValue(draft, 'medias');
  const [ofTreatment] = useDraftValue(draft, 'treatment_attachments');
  const [more] = useDraftValue(draft, 'more_attachments');
  return [...medias, ...ofTreatment, ...more];
}

function caseRules(values: CaseValues, choices: Choices, { departmentIds, texts, rules }: Variant): Rule[] {
  const required = [values.title, values.visitDay, values.age, ...texts.map(({ name }) => values[name])];
  return [
    needsDisease(choices.diseases.get()),
    ...(rules?.(values, choices) ?? []),
    { fails: departmentIds.length === 0 || required.includes(''), toast: INCOMPLETE },
  ];
}

function caseRecord(
  values: CaseValues,
  choices: Choices,
  variant: Variant,
  { type, topicId }: Query<'/pages/create/add-case2'>,
): CaseRecord {
  return {
    type: type || String(PostType.illnessCase),
    title: values.title,
    checkType: variant.checkType,
    department_list: variant.departmentIds,
    see_doctor_time: Date.parse(`${values.visitDay}T00:00:00Z`) / 1000,
    patient_gender: values.gender,
    patient_age: values.age,
    chief_complaint: values.chief_complaint,
    history_present_illness: values.history_present_illness,
    past_medical_history: values.past_medical_history,
    examination: values.examination,
    diagnosis: values.diagnosis,
    treatment_and_medication: values.treatment_and_medication,
    medias: values.medias,
    diseases_id: choices.diseases.get().map(({ id }) => id),
    ageUnit: values.ageUnit,
    topics: topicId ? [topicId] : [],
    ...variant.particulars?.(values, choices),
  };
}

async function leave(stay: Stay) {
  toastSuccess('发布成功');
  requestNotification();
  await stay(STAYS_MS);
  appObject.tabIndex = '0';
  back();
}
