/*
 * Loads the picture or video as a blob and has the browser download it through a temporary link.
 */
import type * as OnPhone from './album';
import { loadBlob } from './files/browserDisk';

const DOWNLOAD_STARTS_WITHIN_MS = 10_000;

/** The browser's album is its download folder. */
export const putIntoAlbum: typeof OnPhone.putIntoAlbum = async (pathOrAddress) => {
  const blob = await loadBlob(pathOrAddress).catch(() => undefined);
  if (!blob) return false;
  const link = document.createElement('a');
  link.href = URL.createObjectURL(blob);
  link.download = pathOrAddress.replace(/[?#].*/, '').replace(/.*\//, '');
  link.click();
  // Revoking the address at once could cancel a download that has not yet begun.
  setTimeout(() => URL.revokeObjectURL(link.href), DOWNLOAD_STARTS_WITHIN_MS);
  return true;
};
