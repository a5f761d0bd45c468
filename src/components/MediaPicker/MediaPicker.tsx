/*
 * Lays out a wrapping grid from design units and fills it by `type`, with pictures and a tile to
 * add more, or with one video or its tile. Picking, uploading, deleting and preview go through
 * `usePickedMedia`, which gets the page's items and `onChange` along with the other remaining
 * props. What changes comes back as new props, so the grid keeps no list of its own.
 */
import { useWindowDimensions, View } from 'react-native';

import { squareAddress } from '@/base/imageAddress';
import { color, radius } from '@/base/tokens';
import { PostType } from '@/models/PostType';
import { phone } from '@/platform/phone';
import { createStyles } from '@/platform/size';
import { Icon } from '@/ui/Icon';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

import { ImageCell, VideoCell } from './cells';
import { asFileAddress, type PickerProps, usePickedMedia } from './usePickedMedia';

/**
 * Checked before the tile is drawn: 98 pictures still offer it, 99 do not.
 */
const MOST_IMAGES = 99;

/**
 * A function, so the platform is asked when a path is needed and not when the module loads.
 */
const manner = { videoPath: (address: string) => (phone.isIos ? address : asFileAddress(address)) };

/** Its lengths are units of a 750-wide design. */
interface MediaPickerProps extends PickerProps {
  /** 0 and `PostType.circleNotice`: pictures. 1: one video. Anything else draws nothing. */
  type?: number;
  width?: number;
  /**
   * Counted on both sides of the width, even when the left margin is hidden.
   */
  marginH?: number;
  /**
   * Must be at least 1, as the row is divided by it.
   */
  countInRow?: number;
  interval?: number;
  /** For a page that keeps the left margin itself. */
  isHiddenMarginLfet?: boolean;
}

/** A grid of pictures, or one video, uploaded as they are picked. The page holds the items. */
export function MediaPicker({
  type = 0,
  width = 750,
  marginH = 24,
  countInRow = 3,
  interval = 12,
  isHiddenMarginLfet = false,
  ...items
}: MediaPickerProps) {
  const { picker, addVideo } = usePickedMedia(items, manner);
  const { images = [], video } = items;
  const takesImages = type === 0 || type === PostType.circleNotice;
  const takesVideo = type === 1;

  // The hook renders again when the window changes, so the cells follow a rotation or a split
  // screen.
  const unit = useWindowDimensions().width / 750;
  const gap = interval * unit;
  const inner = (width - 2 * marginH) * unit;
  // Rounded down so that a full row never outgrows `inner` and wraps early. In a window of 390,
  // `inner` is 365.04 and the gap 6.24, so 117.52 becomes 117 and the row takes 363.48.
  const side = Math.floor((inner - gap * (countInRow - 1)) / countInRow);
  const marginLeft = isHiddenMarginLfet ? 0 : marginH * unit;

  // A picture with a `url` is fetched at an address made for the cell's side; until then its local
  // file is shown.
  return (
    <View style={{ width: width * unit }}>
      <View style={[styles.grid, { width: inner, marginLeft, rowGap: gap }]}>
        {takesImages &&
          images.map((item, index) => (
            <ImageCell
              key={index}
              picker={picker}
              item={item}
              index={index}
              src={item.url ? squareAddress(item.url, side) : item.tempPath}
              side={side}
              marginRight={index % countInRow === countInRow - 1 ? 0 : gap}
            />
          ))}
        {takesImages && images.length < MOST_IMAGES && (
          <AddTile
            title="添加图片"
            note="（单次最多添加9张）"
            side={side}
            onPress={() => picker.addImages()}
          />
        )}
        {takesVideo && video && <VideoCell picker={picker} item={video} side={side} />}
        {takesVideo && !video && <AddTile title="添加视频" side={side} onPress={addVideo} />}
      </View>
    </View>
  );
}

interface AddTileProps {
  title: string;
  /**
   * Missing or empty, it leaves no line behind.
   */
  note?: string;
  side: number;
  onPress: () => unknown;
}

/**
 * The press is wrapped so that its event does not reach `onPress` as an argument.
 */
function AddTile({ title, note, side, onPress }: AddTileProps) {
  return (
    <Tap label={title} onPress={() => onPress()} style={[styles.tile, { width: side, height: side }]}>
      <Icon name="plus" size={26} color="meta" />
      <Text variant="small" color="ink2" style={styles.title}>
        {title}
      </Text>
      {!!note && (
        <Text color="meta" style={styles.note}>
          {note}
        </Text>
      )}
    </Tap>
  );
}

const styles = createStyles({
  grid: { flexDirection: 'row', flexWrap: 'wrap' },
  tile: {
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.image,
    backgroundColor: color.fill,
  },
  title: { marginTop: 5 },
  note: { fontSize: 10, lineHeight: 15 },
});
