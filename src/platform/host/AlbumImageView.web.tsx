import { Image, View } from 'react-native';

import type { AlbumImageProps } from './types';

const fill = { flex: 1 };

/** In the preview a photo's id is the address of its picture. */
export function AlbumImageView({ imageId, style }: AlbumImageProps) {
  return (
    <View style={style}>
      <Image source={{ uri: imageId }} resizeMode="cover" style={fill} />
    </View>
  );
}
