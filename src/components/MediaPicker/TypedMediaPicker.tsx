/*
 * Draws pictures, a video and the tiles that add them in one wrapping row, in the phone's own
 * units. The items come from the page and go with `onChange` to `usePickedMedia`, whose picker the
 * cells share. The tiles depend on `type` and on what is already there: a video hides both, and a
 * picture hides the one for videos. That keeps the two kinds apart.
 */
import type { ReactNode } from 'react';
import { type StyleProp, useWindowDimensions, View, type ViewStyle } from 'react-native';

import { color, radius } from '@/base/tokens';
import { createStyles, px } from '@/platform/size';
import { Icon, type IconName } from '@/ui/Icon';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

import { ImageCell, VideoCell } from './cells';
import { asFileAddress, type PickerProps, usePickedMedia } from './usePickedMedia';

const IN_ROW = 3;
const USUAL_GAP = 9.5;

/** Its lengths are the phone's own units. */
interface TypedMediaPickerProps extends PickerProps {
  /** What may be added. 0: pictures. 1: one video. 2: either, never both. */
  type?: 0 | 1 | 2;
  wrapStyle?: StyleProp<ViewStyle>;
  /**
   * Also the distance between the rows.
   */
  itemMarginRight?: number;
  /** Without the line that says how many pictures one pick takes. */
  isHideSubText?: boolean;
  imgSize?: number;
  /** Takes the grid's next place after the tile that adds pictures. */
  furtherTile?: ReactNode;
}

/** Pictures three to a row, or a video, uploaded as they are picked. The page holds the items and the margins. */
export function TypedMediaPicker({
  type = 0,
  wrapStyle,
  itemMarginRight,
  isHideSubText = false,
  imgSize,
  furtherTile,
  ...items
}: TypedMediaPickerProps) {
  // Unlike the grid, this one converts the video's address on each platform.
  const { picker, addVideo } = usePickedMedia(items, { videoPath: asFileAddress, eitherOr: true });
  const { images = [], video } = items;
  const { width } = useWindowDimensions();
  // An `imgSize` of 0 counts as none. The 20 taken off makes room for the two usual gaps of a row,
  // 2 × 9.5 = 19.
  const side = imgSize || Math.floor((width - 2 * px(15) - 20) / IN_ROW);
  // Here too 0 falls back to the usual gap, so the cells cannot be set flush this way.
  const gap = itemMarginRight || USUAL_GAP;
  // Places count from 0: 0 and 1 get the gap, while 2 ends the row and gets none, or the third
  // cell would wrap.
  const gapAfter = (place: number) => (place % IN_ROW === IN_ROW - 1 ? 0 : gap);
  // Beside other cells the tile's wrapper takes a cell's width, so what follows stays in its
  // column. Alone, it keeps the tile's own width.
  const standsInGrid = images.length > 0 || !!furtherTile;

  // The picture tile's place is `images.length`. With two pictures it stands third, so it has no
  // margin and `furtherTile` begins the next row. Without a `furtherTile` nothing follows it in
  // the grid, and the margin is 0 as well.
  return (
    <View style={[styles.wrap, { rowGap: gap }, wrapStyle]}>
      {images.map((item, index) => (
        <ImageCell
          key={index}
          picker={picker}
          item={item}
          index={index}
          src={item.url || item.tempPath}
          side={side}
          marginRight={gapAfter(index)}
        />
      ))}
      {video && <VideoCell picker={picker} item={video} side={side} />}
      {type !== 1 && !video && (
        <View style={standsInGrid && { width: side, marginRight: furtherTile ? gapAfter(images.length) : 0 }}>
          <AddTile
            icon="image"
            title="添加图片"
            note={isHideSubText ? undefined : '（单次最多添加9张）'}
            onPress={() => picker.addImages()}
          />
        </View>
      )}
      {furtherTile}
      {type !== 0 && images.length === 0 && !video && (
        <View style={type === 2 && styles.second}>
          <AddTile icon="video-camera" title="添加视频" onPress={addVideo} />
        </View>
      )}
    </View>
  );
}

interface AddTileProps {
  icon: IconName;
  title: string;
  note?: string;
  /**
   * Without it the tile is still drawn, and a tap does nothing.
   */
  onPress?: () => unknown;
}

/**
 * Its size is fixed at 84 by 83 and does not follow the side of the cells.
 */
export function AddTile({ icon, title, note, onPress }: AddTileProps) {
  return (
    <Tap label={title} onPress={() => onPress?.()} style={styles.tile}>
      <Icon name={icon} size={24} color="meta" />
      <Text variant="meta" color="ink2">{`+ ${title}`}</Text>
      {!!note && (
        <Text color="meta" style={styles.note}>
          {note}
        </Text>
      )}
    </Tap>
  );
}

/**
 * `second` parts the video tile from the picture tile when both are offered. The note is narrower
 * than its tile, so it breaks into short lines.
 */
const styles = createStyles({
  wrap: { flexDirection: 'row', flexWrap: 'wrap' },
  second: { marginLeft: 15 },
  tile: {
    width: 84,
    height: 83,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 2,
    borderWidth: 1,
    borderColor: color.border,
    borderRadius: radius.image,
  },
  note: { width: 56, fontSize: 10, lineHeight: 12, textAlign: 'center' },
});
