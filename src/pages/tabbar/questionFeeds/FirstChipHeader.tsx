import { ScrollView } from 'react-native';

import { space } from '@/base/tokens';
import { Invitation } from '@/components/InviteAnswer/Invitation';
import { GridEntry } from '@/models/GridEntry';
import { asAddress, open } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Api } from '@/services/api';
import { useRows } from '@/utils/loading/useRows';

import { QuestionCategoryItem } from './QuestionCategoryItem';

/** What stands above the first chip's posts. It is loaded once: a pull-down leaves it as it is. */
export function FirstChipHeader() {
  return (
    <>
      <Invitation />
      <Categories />
    </>
  );
}

const openCategory = ({ page }: GridEntry) => open(asAddress(page));

function Categories() {
  const tiles = useRows(Api.qaIndex, GridEntry.parseJson);

  if (tiles.length === 0) return null;
  return (
    <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.tiles}>
      {tiles.map((tile, index) => (
        <QuestionCategoryItem key={index} item={tile} index={index} onPress={openCategory} />
      ))}
    </ScrollView>
  );
}

const styles = createStyles({
  // The first tile brings an indent of 4, and a scroller cuts off shadows that leave it.
  tiles: { paddingHorizontal: space.gutter - 4, paddingVertical: 12 },
});
