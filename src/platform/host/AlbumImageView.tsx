import { requireNativeComponent } from 'react-native';

import type { AlbumImageProps } from './types';

/** The host's view of one photo of the library, filling its box. */
export const AlbumImageView = requireNativeComponent<AlbumImageProps>('AlbumImageView');
