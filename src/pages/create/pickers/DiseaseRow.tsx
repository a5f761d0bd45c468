import { View } from 'react-native';

import { space } from '@/base/tokens';
import type { Disease } from '@/models/Disease';
import { createStyles } from '@/platform/size';
import { store, useAppSelector } from '@/store';
import { issuedActions } from '@/store/issued';
import { Hairline } from '@/ui/Divider';
import { SelectionMark } from '@/ui/SelectionMark';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

const MARK = 20;
const GAP = 12;

export function toggleDisease(disease: Disease) {
  const chosen = store.getState().issued.selectedList;
  const others = chosen.filter(({ id }) => id !== disease.id);
  const next = others.length < chosen.length ? others : [...chosen, disease.with({ isSelected: true })];
  store.dispatch(issuedActions.selectList(next));
}

/** Its mark follows from the choice, so a disease that stands in two lists is marked alike in both. */
export function DiseaseRow({ disease }: { disease: Disease }) {
  const isChosen = useAppSelector((state) => state.issued.selectedList.some(({ id }) => id === disease.id));
  return (
    <Tap role="checkbox" aria-checked={isChosen} feedback="ground" onPress={() => toggleDisease(disease)}>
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
