import { color, radius, shadow } from '@/base/tokens';
import { createStyles } from '@/platform/size';
import { Picture } from '@/ui/Picture';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

interface QuestionCategoryItemProps<Item> {
  item: Item;
  /** Its place in the row. */
  index: number;
  onPress: (item: Item) => void;
}

/** One tile in a row of categories of questions. */
export function QuestionCategoryItem<Item extends { title: string; icon: string }>({
  item,
  index,
  onPress,
}: QuestionCategoryItemProps<Item>) {
  return (
    <Tap onPress={() => onPress(item)} style={[styles.tile, index === 0 && styles.first]}>
      <Text variant="small" weight="600" numberOfLines={1}>
        {item.title}
      </Text>
      <Picture src={item.icon} fit="contain" style={styles.icon} />
    </Tap>
  );
}

const styles = createStyles({
  tile: {
    width: 112,
    height: 56,
    marginRight: 6,
    paddingTop: 8,
    paddingHorizontal: 10,
    borderRadius: radius.box,
    backgroundColor: color.white,
    boxShadow: shadow.card,
  },
  first: { marginLeft: 4 },
  icon: { position: 'absolute', right: 8, bottom: 7, width: 26, height: 20 },
});
