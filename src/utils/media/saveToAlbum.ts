import { putIntoAlbum } from '@/platform/album';
import { toast } from '@/platform/dialogs';
import { files } from '@/platform/files';
import { phone } from '@/platform/phone';
import { downloadFile } from '@/services/download';
import { attempt } from '@/services/response';

/** Ends like `putIntoAlbum`. The host keeps its downloads for good, so the file goes once the album has its copy. */
export async function downloadIntoAlbum(request: Parameters<typeof downloadFile>[0], kind?: 'video') {
  const file = await attempt(downloadFile(request));
  if (!file?.tempFilePath) return false;
  const isSaved = await putIntoAlbum(file.tempFilePath, kind);
  void files.deleteFile(file.tempFilePath);
  return isSaved;
}

/** Saves a picture, local or on the web, and says whether it is in the album now. Only a failure is told here. */
export async function saveToAlbum(address: string): Promise<boolean> {
  const isSaved = await (phone.isIos ? putIntoAlbum(address) : downloadIntoAlbum({ url: address }));
  if (isSaved === false) toast('保存失败');
  return isSaved === true;
}
