import type { View } from 'react-native';

import { createModalHost } from '@/components/ModalHost';
import { host } from '@/platform/host';
import { measureOnScreen } from '@/platform/measure';

import { Viewer, type ViewerProps } from './Viewer';

/** The app's own full-screen viewer: `ImagePreview.show({ images, index })`. */
export const ImagePreview = createModalHost<ViewerProps>(Viewer);

/** An address, or two where the host's previewer is to get another one than the app's viewer. */
export type ShownImage = string | { forViewer: string; forHost: string };

const addresses = (images: readonly ShownImage[], use: 'forViewer' | 'forHost') =>
  images.map((image) => (typeof image === 'string' ? image : image[use]));

/**
 * Shows pictures in the host's previewer, or in the app's viewer where the host has none. `views` are the
 * thumbnails out of which the host lets them grow; each needs `collapsable={false}`.
 */
export async function showImages(
  images: readonly ShownImage[],
  index = 0,
  views: readonly (View | null | undefined)[] = [],
) {
  if (images.length === 0) return;
  if (!host.offers('previewImages')) {
    ImagePreview.show({ images: addresses(images, 'forViewer'), index });
    return;
  }
  const urls = addresses(images, 'forHost');
  const positions = await Promise.all(views.filter(Boolean).map((view) => measureOnScreen(view)));
  host.previewImages({ urls, currentUrl: urls[index] ?? '', positions });
}
