import { putIntoAlbum } from '@/platform/album';
import { toast } from '@/platform/dialogs';
import { phone } from '@/platform/phone';
import { downloadFile } from '@/services/download';
import { attempt } from '@/services/response';

async function copyInto(address: string) {
  if (phone.isIos) return putIntoAlbum(address);
  const copy = await attempt(downloadFile({ url: address }));
  return !!copy?.tempFilePath && putIntoAlbum(copy.tempFilePath);
}

/** Saves a picture, local or on the web, and says whether it is in the album now. Only a failure is told here. */
export async function saveToAlbum(address: string): Promise<boolean> {
  const isSaved = await copyInto(address);
  if (isSaved === false) toast('保存失败');
  return isSaved === true;
}
