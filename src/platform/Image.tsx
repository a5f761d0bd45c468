import { Image as CachingImage } from 'expo-image';
import type { ImageStyle, StyleProp } from 'react-native';

import { displayUri } from './files';

export interface PictureSize {
  width: number;
  height: number;
}

export type PictureFit = 'cover' | 'contain' | 'fill';

interface PlatformImageProps {
  /** A web address or the path of a local file. */
  src: string;
  fit?: PictureFit;
  style?: StyleProp<ImageStyle>;
  /** Gets the picture's own size in pixels. */
  onLoad?: (size: PictureSize) => void;
  onError?: () => void;
}

/** The caching image view. In a reused list row it never shows the picture of the row before. */
export function PlatformImage({ src, fit = 'cover', style, onLoad, onError }: PlatformImageProps) {
  return (
    <CachingImage
      source={{ uri: displayUri(src) }}
      recyclingKey={src}
      contentFit={fit}
      cachePolicy="memory-disk"
      accessibilityLabel=""
      style={style}
      onLoad={({ source }) => onLoad?.({ width: source.width, height: source.height })}
      onError={() => onError?.()}
    />
  );
}
