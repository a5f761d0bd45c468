import { lazyView } from '../lazyView';

/** Pictures that fill their parent, one at a time: a swipe turns them, two fingers or a double tap zoom. */
export const PictureGallery = lazyView(async () => (await import('./ZoomGallery')).ZoomGallery);
