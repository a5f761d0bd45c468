import { putIntoAlbum } from '@/platform/album';
import { phone } from '@/platform/phone';
import { downloadFile } from '@/services/download';
import { attempt } from '@/services/response';

/** Saves a picture or video, local or on the web, and says whether it is in the album now. Shows nothing. */
export async function saveToAlbum(address: string): Promise<boolean> {
  if (phone.isIos) return putIntoAlbum(address);
  const copy = await attempt(downloadFile({ url: address }));
  return !!copy?.tempFilePath && putIntoAlbum(copy.tempFilePath);
}
