/*
 * Draws the square cells that both pickers use. `ImageCell` and `VideoCell` supply the content and
 * the deletion, and `Cell` puts the upload mask and the cross over it. An item counts as uploaded
 * once it has a `url`; before that, `UploadText` follows the picker's progress store by the item's
 * `tempPath`. The cells change no item themselves, but call the picker.
 */
import { type ReactNode, useSyncExternalStore } from 'react';
import { StyleSheet, View } from 'react-native';

import { color, radius } from '@/base/tokens';
import { ignoreSecondTap } from '@/platform/doubleTap/rule';
import { createStyles } from '@/platform/size';
import { Icon } from '@/ui/Icon';
import { Picture } from '@/ui/Picture';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

import type { PickedMedia } from './pickedMedia';
import type { Picker } from './usePickedMedia';

interface CellProps {
  picker: Picker;
  item: PickedMedia;
  /** In the phone's own units, as is the margin. */
  side: number;
  marginRight?: number;
}

interface ImageCellProps extends CellProps {
  /**
   * The place in the page's list, from 0; the labels count from 1.
   */
  index: number;
  src: string | undefined;
}

/**
 * The thumbnail's view is handed to the picker under its index, and React passes null when it
 * goes. `collapsable={false}` keeps Android from dropping the view, which would leave nothing to
 * measure. The local file serves as the fallback for `src`.
 */
export function ImageCell({ index, src, ...cell }: ImageCellProps) {
  const { picker, item } = cell;
  return (
    <Cell {...cell} deleteLabel={`删除第${index + 1}张图片`} onDelete={() => picker.removeImage(index)}>
      <View ref={(view) => picker.noteThumbnail(index, view)} collapsable={false} style={styles.fill}>
        <Tap
          label={`第${index + 1}张图片`}
          feedback="none"
          onPress={() => picker.preview(index)}
          style={styles.fill}
        >
          <Picture src={src} fallback={item.tempPath} style={styles.fill} />
        </Tap>
      </View>
    </Cell>
  );
}

/**
 * The still may arrive before the video has a `url`, so the two are tested apart. A tap on the
 * video itself does nothing.
 */
export function VideoCell(cell: CellProps) {
  const { picker, item } = cell;
  return (
    <Cell {...cell} deleteLabel="删除视频" onDelete={picker.removeVideo}>
      {!!item.thumUrl && <Picture src={item.thumUrl} label="视频" style={styles.fill} />}
      {/* Until then the middle belongs to the percentage. */}
      {!!item.url && (
        <View style={[StyleSheet.absoluteFill, styles.centred]}>
          <View style={[styles.play, styles.centred]}>
            <Icon name="play-fill" size={18} color="white" />
          </View>
        </View>
      )}
    </Cell>
  );
}

interface FrameProps extends CellProps {
  deleteLabel: string;
  onDelete: () => void;
  children: ReactNode;
}

function Cell({ picker, item, side, marginRight, deleteLabel, onDelete, children }: FrameProps) {
  // The guard precedes the deletion, since by the next tap the cell may already show another item.
  function remove() {
    // The next picture takes over this cell.
    ignoreSecondTap();
    onDelete();
  }

  // The mask lets touches through, so a picture can be opened while it uploads. The cross comes
  // last and so lies above the mask, which keeps a running or failed upload deletable.
  return (
    <View testID="media-cell" style={[styles.cell, { width: side, height: side, marginRight }]}>
      {children}
      {!item.url && (
        <View style={[StyleSheet.absoluteFill, styles.mask, styles.centred]}>
          <UploadText picker={picker} item={item} />
        </View>
      )}
      <Tap label={deleteLabel} onPress={remove} style={styles.delete}>
        <View style={[styles.cross, styles.centred]}>
          <Icon name="x-bold" size={11} color="white" />
        </View>
      </Tap>
    </View>
  );
}

/**
 * The snapshot is one string, so a cell renders again when its own figure changes and not for
 * another's progress. Before the first report there is no entry and "0" is shown. A failure takes
 * the place of the figure.
 */
function UploadText({ picker: { progress }, item }: Pick<CellProps, 'picker' | 'item'>) {
  const percent = useSyncExternalStore(progress.subscribe, () => progress.get()[item.tempPath ?? ''] ?? '0');
  return (
    <Text variant="bar" color="white" style={styles.figures}>
      {item.failed ? '上传失败' : `${percent}%`}
    </Text>
  );
}

/**
 * The area that deletes is 44 square, while the cross in its corner measures 20, so it is easier
 * to hit than it looks.
 */
const styles = createStyles({
  cell: { borderRadius: radius.image, overflow: 'hidden', backgroundColor: color.ground },
  fill: { flex: 1 },
  centred: { alignItems: 'center', justifyContent: 'center' },
  mask: { backgroundColor: color.shade, pointerEvents: 'none' },
  figures: { fontVariant: ['tabular-nums'] },
  play: { width: 36, height: 36, borderRadius: radius.pill, backgroundColor: color.shade },
  delete: {
    position: 'absolute',
    top: 0,
    right: 0,
    width: 44,
    height: 44,
    padding: 4,
    alignItems: 'flex-end',
  },
  cross: { width: 20, height: 20, borderRadius: radius.pill, backgroundColor: color.shade },
});
