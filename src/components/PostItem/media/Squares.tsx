import { type ReactNode, useRef } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';

import { jpegAddress, thumbnailAddress } from '@/base/imageAddress';
import { showImages, type ShownImage } from '@/components/ImagePreview';
import { createStyles } from '@/platform/size';

import { useImageFailures } from './imageFailures';
import { ImageWithFallback } from './ImageWithFallback';

/** A `Media`, or just an address. */
export interface GridImage {
  url: string;
  width?: number;
}

interface SquaresProps {
  medias: readonly GridImage[];
  /** How many of them are drawn; the viewer gets all. */
  limit?: number;
  /** In the blocks' units. */
  side: number;
  /** In the phone's own. */
  cell: number;
  /** `whole` is the picture as a JPEG, or its bare address once it has failed. */
  inViewer: (image: GridImage, whole: string) => ShownImage;
  style: StyleProp<ViewStyle>;
  children?: ReactNode;
}

const FALLBACK_THUMBNAIL = 200;

/** Square thumbnails in rows, each of which opens the viewer. */
export function Squares({ medias, limit, side, cell, inViewer, style, children }: SquaresProps) {
  const views = useRef<(View | null)[]>([]);
  const { hasFailed } = useImageFailures();
  const size = { width: cell, height: cell };

  function show(index: number) {
    const whole = ({ url }: GridImage) => (hasFailed(url) ? url : jpegAddress(url));
    const images = medias.map((image) => inViewer(image, whole(image)));
    void showImages(images, index, views.current);
  }

  return (
    <View style={[styles.rows, style]}>
      {medias.slice(0, limit).map(({ url }, index) => (
        // Keyed by place, so that a reused row keeps its picture views.
        <ImageWithFallback
          key={index}
          ref={(view) => {
            views.current[index] = view;
          }}
          src={thumbnailAddress(url, side || FALLBACK_THUMBNAIL)}
          onClick={() => show(index)}
          style={size}
        />
      ))}
      {children}
    </View>
  );
}

const styles = createStyles({
  rows: { flexDirection: 'row', flexWrap: 'wrap' },
});
