import { View } from 'react-native';

import { reducedAddress } from '@/base/imageAddress';
import { color, radius } from '@/base/tokens';
import { createStyles } from '@/platform/size';
import { Text } from '@/ui/Text';

import { type GridImage, Squares } from './Squares';
import { FULL_WIDTH, GAP, MARGIN, scaled } from './units';

/** Lengths are units of a design 750 wide. */
interface ImageGridProps {
  medias: readonly GridImage[];
  /** Instead of the first nine. */
  isShowAllImages?: boolean;
  /** One row of at most three. */
  isSingleLine?: boolean;
  isHiddenMarginLfet?: boolean;
  /** The width of the area, margins included. */
  width?: number;
  marginH?: number;
  /** The gap between pictures. */
  marginR?: number;
}

const COLUMNS = 3;
const WIDEST_FOR_HOST = 3000;

const inViewer = ({ url, width = 0 }: GridImage, whole: string) => ({
  forViewer: whole,
  forHost: width > WIDEST_FOR_HOST ? reducedAddress(url) : whole,
});

/** Pictures in rows of three. The last one drawn tells how many more there are. */
export function ImageGrid({
  medias,
  isShowAllImages = false,
  isSingleLine = false,
  isHiddenMarginLfet = false,
  width = FULL_WIDTH,
  marginH = MARGIN,
  marginR = GAP,
}: ImageGridProps) {
  if (medias.length === 0) return null;
  const side = Math.max(0, Math.floor((width - 2 * marginH - 2 * marginR) / COLUMNS));
  const cell = Math.floor(scaled(side));
  const gap = scaled(marginR);
  const limit = isShowAllImages ? medias.length : COLUMNS * (isSingleLine ? 1 : 3);
  const hidden = medias.length - limit;
  const frame = {
    // The spare point keeps rounding from pushing a row's last picture into the next.
    width: scaled(width - 2 * marginH) + 1,
    marginLeft: isHiddenMarginLfet ? 0 : scaled(marginH),
    marginBottom: gap,
    gap,
  };

  return (
    <Squares medias={medias} limit={limit} side={side} cell={cell} inViewer={inViewer} style={frame}>
      {hidden > 0 && (
        <View style={[styles.mask, { left: 2 * (cell + gap), width: cell, height: cell }]}>
          <Text variant={isSingleLine ? 'body' : 'headline'} color="white">{`+ ${hidden}`}</Text>
        </View>
      )}
    </Squares>
  );
}

const styles = createStyles({
  mask: {
    position: 'absolute',
    bottom: 0,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.image,
    backgroundColor: color.shade,
  },
});
