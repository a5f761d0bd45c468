import { ChipRow, type Rule, useChoices } from '@/components/Composer';
import type { Disease } from '@/models/Disease';
import { useObserved } from '@/platform/observed';

export const needsDisease = (diseases: readonly Disease[]): Rule => ({
  fails: diseases.length === 0,
  toast: '请选择疾病标签',
});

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
