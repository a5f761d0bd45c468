import { Image as CachingImage } from 'expo-image';
import { use } from 'react';
import { Image, type ImageStyle, Platform, type StyleProp } from 'react-native';

import { CapturedContext } from './Capturable';
import { displayUri } from './files';
import { phone } from './phone';

export interface PictureSize {
  width: number;
  height: number;
}

/** "fill" stretches the picture, and keeps all its pixels for zooming. */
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
  // Android keeps the caching view's pictures in the graphics memory, and then fails to draw them into a file.
  if (use(CapturedContext) && Platform.OS === 'android') {
    return (
      <Image
        source={{ uri: displayUri(src) }}
        resizeMode={fit === 'fill' ? 'stretch' : fit}
        fadeDuration={0}
        style={style}
        onLoad={({ nativeEvent }) => onLoad?.(nativeEvent.source)}
        onError={() => onError?.()}
      />
    );
  }
  return (
    <CachingImage
      source={{ uri: displayUri(src) }}
      recyclingKey={src}
      contentFit={fit}
      // Otherwise a phone keeps only as many pixels as the view has. For "fill" Android cuts down nothing anyway, save
      // what is too large for it to draw.
      allowDownscaling={fit !== 'fill' || phone.isAndroid}
      cachePolicy="memory-disk"
      accessibilityLabel=""
      style={style}
      onLoad={({ source }) => onLoad?.({ width: source.width, height: source.height })}
      onError={() => onError?.()}
    />
  );
}
