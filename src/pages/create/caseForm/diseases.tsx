import { useLayoutEffect } from 'react';

import { ChipRow, type Rule } from '@/components/Composer';
import type { Disease } from '@/models/Disease';
import { store, useAppSelector } from '@/store';
import { issuedActions } from '@/store/issued';

// The chosen diseases lie in the store, where the disease picker edits them.

export const chosenDiseases = () => store.getState().issued.selectedList;

export const useChosenDiseases = () => useAppSelector((state) => state.issued.selectedList);

export function chooseDiseases(diseases: readonly Disease[]) {
  store.dispatch(issuedActions.selectList(diseases));
}

/** Empties the choice before the first paint, which would show another patient's diseases. */
export function useEmptyDiseasesAtFirst() {
  useLayoutEffect(() => chooseDiseases([]), []);
}

export const needsDisease = (): Rule => ({ fails: chosenDiseases().length === 0, toast: '请选择疾病标签' });

export function DiseaseChips() {
  const diseases = useChosenDiseases();
  if (diseases.length === 0) return null;
  return (
    <ChipRow
      wraps
      removes
      items={diseases}
      titleOf={(disease) => disease.chinaName}
      onPress={({ id }) => chooseDiseases(diseases.filter((other) => other.id !== id))}
    />
  );
}
