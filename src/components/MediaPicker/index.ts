export { MediaPicker } from './MediaPicker';
export { allMedia, mediaReferences } from './pickedMedia';
export type { MediaChange, PickedMedia } from './pickedMedia';
export { videosToCome } from './usePickedMedia';
export { AddTile, TypedMediaPicker } from './TypedMediaPicker';
