/*
 * Lays out one album as a grid of four columns, with the action tiles ahead of the photos. Both
 * kinds travel in a single list, where a string is a photo id and an object is an action. The grid
 * holds no selection of its own: it draws the one it is given and reports taps to its parent.
 */
import { StyleSheet, View } from 'react-native';

import { color } from '@/base/tokens';
import { AlbumImageView } from '@/platform/host';
import { List } from '@/platform/List';
import { createStyles } from '@/platform/size';
import { Icon, type IconName } from '@/ui/Icon';
import { SelectionMark } from '@/ui/SelectionMark';
import { Tap } from '@/ui/Tap';

interface Action {
  icon: IconName;
  label: string;
  onPress: () => void;
}

interface PhotoGridProps {
  photoIds: readonly string[];
  selection: readonly string[];
  /**
   * Hides the empty marks of photos not chosen. Their corners still report taps, so the limit
   * itself is kept by the parent.
   */
  isFull: boolean;
  onFlip: (id: string) => void;
  onCamera: () => void;
  /** Given while the member can let the app see more photos. */
  onAdd: (() => void) | undefined;
}

export function PhotoGrid({ photoIds, selection, isFull, onFlip, onCamera, onAdd }: PhotoGridProps) {
  // The number of actions shifts the photos in the list, so labels subtract it: with camera and
  // add tile, index 2 becomes 2 - 2 + 1 = 1, the first photo. Ids and action labels also serve as
  // keys and must differ from one another.
  const actions: Action[] = [{ icon: 'camera', label: '拍照', onPress: onCamera }];
  if (onAdd) actions.push({ icon: 'plus', label: '添加照片', onPress: onAdd });

  return (
    <View style={styles.grid}>
      <List<Action | string>
        data={[...actions, ...photoIds]}
        numColumns={4}
        keyExtractor={(tile) => (typeof tile === 'string' ? tile : tile.label)}
        getItemType={(tile) => typeof tile}
        renderItem={({ item: tile, index }) =>
          typeof tile === 'string' ? (
            <View style={styles.tile}>
              <AlbumImageView imageId={tile} style={StyleSheet.absoluteFill} />
              <Tap
                role="checkbox"
                label={`第${index - actions.length + 1}张照片`}
                aria-checked={selection.includes(tile)}
                onPress={() => onFlip(tile)}
                style={styles.corner}
              >
                {(!isFull || selection.includes(tile)) && (
                  <SelectionMark onPicture isSelected={selection.includes(tile)} />
                )}
              </Tap>
            </View>
          ) : (
            <Tap label={tile.label} onPress={tile.onPress} style={[styles.tile, styles.action]}>
              <Icon name={tile.icon} size={28} color="ink2" />
            </Tap>
          )
        }
      />
    </View>
  );
}

/**
 * A tile takes 86 + 2 × 2.25 = 90.5, so four tiles and the side padding of 2 × 6.5 make 375. Only
 * the 44 wide corner of a photo reacts to taps, with the mark pushed to its outer edge by the
 * padding.
 */
const styles = createStyles({
  grid: { flex: 1, paddingHorizontal: 6.5 },
  tile: { width: 86, height: 86, margin: 2.25, overflow: 'hidden', backgroundColor: color.ground },
  action: { alignItems: 'center', justifyContent: 'center' },
  corner: {
    position: 'absolute',
    top: 0,
    right: 0,
    width: 44,
    height: 44,
    alignItems: 'flex-end',
    padding: 7,
  },
});
