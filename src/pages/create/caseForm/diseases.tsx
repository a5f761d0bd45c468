/*
 * Shows the chosen diseases as chips, each removed by its id when tapped, and draws nothing while
 * the shared list is empty.
 */
import { ChipRow, useChoices } from '@/components/Composer';
import { useObserved } from '@/platform/observed';

export const NO_DISEASE = '请选择疾病标签';

export function DiseaseChips() {
  const { diseases } = useChoices();
  const chosen = useObserved(diseases);
  if (chosen.length === 0) return null;
  return (
    <ChipRow
      wraps
      removes
      items={chosen}
      titleOf={(disease) => disease.chinaName}
      onPress={({ id }) => diseases.set(chosen.filter((other) => other.id !== id))}
    />
  );
}
