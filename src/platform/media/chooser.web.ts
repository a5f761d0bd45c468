/*
 * Lets the member choose a file through a hidden file input, then hands it to `keepTemporaryBlob`.
 */
import { keepTemporaryBlob } from '../files/browserDisk';
import type * as OnPhone from './chooser';

export const chooseFile: typeof OnPhone.chooseFile = async (source) => {
  const input = document.createElement('input');
  input.type = 'file';
  input.hidden = true;
  input.accept = source === 'videos' ? 'video/*' : 'image/*';
  if (source === 'camera') input.capture = 'environment';
  document.body.append(input);

  // A cancel has to settle the promise too; `files` is then empty and the result `undefined`.
  await new Promise((closed) => {
    input.addEventListener('change', closed);
    input.addEventListener('cancel', closed);
    input.click();
  });
  input.remove();
  const file = input.files?.[0];
  return file && keepTemporaryBlob(file.name, file);
};
