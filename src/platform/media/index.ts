import { actionSheet, toast, withLoading } from '../dialogs';
import { endHandOvers, mayHandOver } from '../handOver';
import { chooseFile, type MediaSource } from './chooser';

// Each gives the "file://" address of one uncompressed file, or `undefined` when the member cancels or refuses.

// A phone closes its picker at once, and may then spend a minute on converting a video or on fetching it from the cloud.
const pick = async (source: MediaSource) =>
  mayHandOver('picker')
    ? withLoading(chooseFile(source))
        .catch(() => void toast('读取失败，请重试'))
        .finally(endHandOvers)
    : undefined;

export const pickImage = () => pick('images');

export const pickVideo = () => pick('videos');

export const takePhoto = () => pick('camera');

/** Asks first whether the picture comes from the camera or from the album. */
export async function pickImageOrTakePhoto() {
  const row = await actionSheet([
    { label: '拍照', source: 'camera' },
    { label: '从相册选择', source: 'images' },
  ] as const);
  return row && pick(row.source);
}
