import { asList, type Id } from '@/base/fields';
import { VE } from '@/platform/storage';

/** Each step's choice waits in the device store for the last step. An empty list means no limit. */
type ChoiceStep = 'directory' | 'chapter' | 'year';

const isId = (value: unknown): value is Id => typeof value === 'number' || typeof value === 'string';

export const storeChoice = (step: ChoiceStep, ids: readonly Id[]) =>
  VE.setStorageSync(`selected-${step}`, ids);

export const storedChoice = async (step: ChoiceStep) =>
  asList(await VE.getStorage(`selected-${step}`), (item) => item).filter(isId);

export function clearChoices(...steps: ChoiceStep[]) {
  for (const step of steps) storeChoice(step, []);
}
