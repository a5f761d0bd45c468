import { loadCode } from '../loadCode';
import type { CropArea, Resizing } from './sizes';

// Each saves a new JPEG file at full quality, and gives `undefined` when the picture cannot be read or saved.

const loadEditor = () => loadCode(() => import('./editor'));

export const resizePicture = (file: string, resizing: Resizing) =>
  loadEditor()
    .then((editor) => editor.resize(file, resizing))
    .catch(() => undefined);

export const cropPicture = (file: string, area: CropArea) =>
  loadEditor()
    .then((editor) => editor.crop(file, area))
    .catch(() => undefined);
