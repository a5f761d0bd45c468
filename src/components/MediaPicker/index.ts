export { MediaPicker } from './MediaPicker';
export { allMedia, mediaReferences } from './pickedMedia';
export type { MediaChange, PickedMedia } from './pickedMedia';
export { TypedMediaPicker } from './TypedMediaPicker';
