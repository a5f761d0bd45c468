import { useState, useSyncExternalStore } from 'react';

import type { PickedMedia } from '@/components/MediaPicker';
import { type Observed, observed } from '@/platform/observed';

// Texts and pictures go by the keys under which they are published. Each form uses some of them.

const noTexts = {
  title: '',
  chief_complaint: '',
  history_present_illness: '',
  past_medical_history: '',
  examination: '',
  diagnosis: '',
  treatment_and_medication: '',
  specificity_introduction: '',
  symptom_char: '',
  treatment_cycles: '',
  patient_outcome: '',
  general_introduction: '',
  differential_diagnosis: '',
  treatment: '',
  treatment_outcome: '',
  discussion_inspiration: '',
};

export const PICTURES = ['medias', 'treatment_attachments', 'more_attachments'] as const;

export type TextKey = keyof typeof noTexts;
export type PicturesKey = (typeof PICTURES)[number];

export interface CaseValues extends Record<TextKey, string>, Record<PicturesKey, readonly PickedMedia[]> {
  /** "1" for a man. */
  gender: '0' | '1';
  age: string;
  /** Years, months or days: 0, 1 or 2. */
  ageUnit: number;
  /** YYYY-MM-DD, or empty. */
  visitDay: string;
  outcomes: readonly string[];
}

/** Those that can keep a case from being published. */
export type FieldName =
  | TextKey
  | PicturesKey
  | 'age'
  | 'visitDay'
  | 'outcomes'
  | 'diseases'
  | 'departments'
  | 'keywords';

export const isPictures = (name: FieldName): name is PicturesKey => PICTURES.some((key) => key === name);

/** What has been entered. It lies outside React, so that a change redraws its own field at most. */
export type Draft = Observed<CaseValues>;

const nothingEntered: CaseValues = {
  ...noTexts,
  medias: [],
  treatment_attachments: [],
  more_attachments: [],
  gender: '0',
  age: '',
  ageUnit: 0,
  visitDay: '',
  outcomes: [],
};

export const createDraft = (): Draft => observed(nothingEntered);

/** Also false for a form that has been emptied again. */
export const hasEntries = (values: CaseValues) => JSON.stringify(values) !== JSON.stringify(nothingEntered);

export function useDraftValue<Key extends keyof CaseValues>(draft: Draft, key: Key) {
  const value = useSyncExternalStore(draft.subscribe, () => draft.get()[key]);
  const change = (next: CaseValues[Key]) => draft.set({ ...draft.get(), [key]: next });
  return [value, change] as const;
}

/** The props of an input that keeps its text itself and only reports it: a keystroke redraws no field. */
export function useDraftText(draft: Draft, key: TextKey) {
  const [defaultValue] = useState(() => draft.get()[key]);
  return { defaultValue, onChangeText: (text: string) => draft.set({ ...draft.get(), [key]: text }) };
}
