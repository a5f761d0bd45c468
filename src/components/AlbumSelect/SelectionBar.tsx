/*
 * Shows the chosen photos as a strip of thumbnails above a hint and the confirm button. Everything
 * comes from the parent: a tap on a thumbnail asks it to remove that photo, and the button asks it
 * to export them all.
 */
import { ScrollView, View } from 'react-native';

import { color, radius, space } from '@/base/tokens';
import { AlbumImageView } from '@/platform/host';
import { createStyles } from '@/platform/size';
import { Button } from '@/ui/Button';
import { Icon } from '@/ui/Icon';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

interface SelectionBarProps {
  /**
   * Ids in the order chosen, which is also the order of the strip and of the numbers in its
   * labels. Each serves as a key, so none may occur twice.
   */
  selection: readonly string[];
  /**
   * Switches the hint to the limit. The 9 in that text is written out and has to change together
   * with `MAX_PHOTOS` in the picker.
   */
  isFull: boolean;
  onRemove: (id: string) => void;
  onConfirm: () => void;
}

export function SelectionBar({ selection, isFull, onRemove, onConfirm }: SelectionBarProps) {
  return (
    <View style={styles.area}>
      <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.strip}>
        {selection.map((id, at) => (
          <Tap key={id} label={`移除已选的第${at + 1}张`} onPress={() => onRemove(id)}>
            <AlbumImageView imageId={id} style={styles.thumbnail} />
            <View style={styles.remove}>
              <Icon name="x-bold" size={10} color="white" />
            </View>
          </Tap>
        ))}
      </ScrollView>
      <View style={styles.bar}>
        <Text variant="meta" color="meta" numberOfLines={1} style={styles.hint}>
          {isFull ? '最多可以选9张图片~' : '点击红色按钮可以删除本次要选择的照片'}
        </Text>
        <Button title={`确定(${selection.length})`} size={28} onPress={onConfirm} style={styles.button} />
      </View>
    </View>
  );
}

/**
 * The strip leaves (78 - 58) / 2 = 10 above and below a thumbnail, enough for the badge that
 * sticks out by 5. The badge is a sibling of the image because the image clips its overflow.
 */
const styles = createStyles({
  area: { borderTopWidth: space.hair, borderTopColor: color.barLine },
  strip: { height: 78, alignItems: 'center', gap: 10, paddingHorizontal: space.gutter },
  thumbnail: {
    width: 58,
    height: 58,
    borderRadius: radius.image,
    overflow: 'hidden',
    backgroundColor: color.ground,
  },
  remove: {
    position: 'absolute',
    top: -5,
    right: -5,
    width: 16,
    height: 16,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.pill,
    backgroundColor: color.red,
  },
  bar: { height: 36, flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: space.gutter },
  hint: { flex: 1 },
  button: { width: 90 },
});
