import { useState, useSyncExternalStore } from 'react';

import type { Id } from '@/base/fields';
import { announcePost, type Choices, useChoices, usePublish } from '@/components/Composer';
import { PostType } from '@/models/PostType';
import { appObject } from '@/platform/appObject';
import { toastSuccess } from '@/platform/dialogs';
import { back, open, type Query, useQuery } from '@/platform/navigation';
import { useObserved } from '@/platform/observed';
import { Api } from '@/services/api';
import { succeeded } from '@/services/response';
import { useOwnProfile } from '@/utils/account/useOwnProfile';
import type { Stay } from '@/utils/forms/useSendForm';
import { requestNotification } from '@/utils/notifications/requestNotification';

import { ChoiceFor } from '../circles/ChoiceFor';
import { NO_DISEASE } from './diseases';
import {
  type CaseValues,
  createDraft,
  type Draft,
  type FieldName,
  hasEntries,
  isPictures,
  PICTURES,
  useDraftValue,
} from './draft';
import type { Missing } from './Required';

export const INCOMPLETE = '缺少字段未填写';
const TOLD_BY_NAME: Partial<Record<FieldName, string>> = {
  diseases: NO_DISEASE,
  outcomes: '请选择患者转归状态',
};

const STAYS_MS = 800;

type CaseRecord = NonNullable<Parameters<typeof Api.createPost>[0]>;

/** What sets one case form apart from the other. */
interface Variant {
  /** The department that the case belongs to. */
  checkType: Id | undefined;
  /** The departments that it is meant for. */
  departmentIds: readonly Id[];
  /** All that has to be filled, in the order in which the member is told. */
  required: readonly FieldName[];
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

  const chosen = {
    departments: variant.departmentIds,
    diseases: useObserved(choices.diseases),
    keywords: useObserved(choices.keywords),
  };
  /** The field is empty; or it holds pictures, which no case needs, and one has failed. */
  function isMissing(name: FieldName) {
    const values = { ...draft.get(), ...chosen };
    return isPictures(name) ? values[name].some(({ failed }) => failed) : values[name].length === 0;
  }
  const [found, setFound] = useState<Missing>({ name: undefined, tries: 0 });
  const isStillMissing = useSyncExternalStore(
    draft.subscribe,
    () => found.name !== undefined && isMissing(found.name),
  );

  const { frame, cardGuide } = usePublish({
    hasWork: useSyncExternalStore(draft.subscribe, () => hasEntries(draft.get())),
    certifiedOnly: true,
    rules() {
      const name = variant.required.find(isMissing);
      setFound({ name, tries: found.tries + 1 });
      return [{ fails: name !== undefined, toast: (name && TOLD_BY_NAME[name]) ?? INCOMPLETE }];
    },
    media: useAllPictures(draft),
    ...(query.isHome
      ? { handOn }
      : { send, onAccepted: (response) => announcePost(response, STAYS_MS + 2000), leave }),
  });

  async function onPublish() {
    await frame.onPublish();
    // A picture may have failed only while the publishing waited for it.
    const name = PICTURES.find(isMissing);
    if (name) setFound((last) => (last.name ? last : { name, tries: last.tries + 1 }));
  }

  return {
    draft,
    frame: { ...frame, onPublish },
    cardGuide,
    missing: isStillMissing ? found : { ...found, name: undefined },
  };
}

function useAllPictures(draft: Draft) {
  const [medias] = useDraftValue(draft, 'medias');
  const [ofTreatment] = useDraftValue(draft, 'treatment_attachments');
  const [more] = useDraftValue(draft, 'more_attachments');
  return [...medias, ...ofTreatment, ...more];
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
