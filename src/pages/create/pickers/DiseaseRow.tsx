/*
 * Shows one disease as a checkbox row that reads its mark from the opener's chosen diseases and
 * toggles that same list when tapped. The row keeps no selection of its own, so a change made
 * elsewhere reaches it through the subscription.
 */
import { useSyncExternalStore } from 'react';
import { View } from 'react-native';

import { space } from '@/base/tokens';
import { useOpenersChoices } from '@/components/Composer';
import type { Disease } from '@/models/Disease';
import type { Observed } from '@/platform/observed';
import { createStyles } from '@/platform/size';
import { Hairline } from '@/ui/Divider';
import { SelectionMark } from '@/ui/SelectionMark';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

const MARK = 20;
const GAP = 12;

export function toggleDisease(diseases: Observed<readonly Disease[]>, disease: Disease) {
  const chosen = diseases.get();
  // A list that got shorter means the disease was chosen, so the tap removes it. With 804 and 805
  // chosen, toggling 804 leaves 805, while toggling 806 appends it as the third.
  const others = chosen.filter(({ id }) => id !== disease.id);
  diseases.set(others.length < chosen.length ? others : [...chosen, disease.with({ isSelected: true })]);
}

/** Its mark follows from the choice, so a disease that stands in two lists is marked alike in both. */
export function DiseaseRow({ disease }: { disease: Disease }) {
  const { diseases } = useOpenersChoices();
  // The snapshot is a boolean, so a change of the list re-renders just the rows whose own mark
  // flips.
  const isChosen = useSyncExternalStore(diseases.subscribe, () =>
    diseases.get().some(({ id }) => id === disease.id),
  );
  return (
    <Tap
      role="checkbox"
      aria-checked={isChosen}
      feedback="ground"
      onPress={() => toggleDisease(diseases, disease)}
    >
      <View style={styles.row}>
        <SelectionMark isSelected={isChosen} style={styles.mark} />
        <Text numberOfLines={2} style={styles.name}>
          {disease.chinaName}
        </Text>
      </View>
      <Hairline inset={space.gutter + MARK + GAP} />
    </Tap>
  );
}

const styles = createStyles({
  row: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    gap: GAP,
    paddingVertical: 6,
    paddingHorizontal: space.gutter,
  },
  mark: { width: MARK, height: MARK },
  name: { flex: 1, minWidth: 0 },
});
