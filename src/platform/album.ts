import { File, Paths } from 'expo-file-system';

import { isSentAsJpeg } from '@/base/imageAddress';

import { askAccess } from './access';
import { fileAt } from './files/fileAt';
import { isLocalFile } from './files/paths';
import { loadCode } from './loadCode';
import { phone } from './phone';
import { whileServerAsked } from './serverWait';

const KNOWN_ENDING = /\.(jpe?g|png|gif|webp|heic|mp4|mov)$/i;

/**
 * A copy under a name of its own. The album tells a picture from a video by the ending, an iPhone refuses a file
 * without one, and Android finds none in a name with Chinese characters.
 */
async function copyForAlbum(pathOrAddress: string, usualEnding: string) {
  const named = isSentAsJpeg(pathOrAddress) ? '.jpg' : pathOrAddress.replace(/[?#].*/, '');
  const [ending] = KNOWN_ENDING.exec(named) ?? [usualEnding];
  const copy = new File(Paths.cache, `album-${Date.now()}${ending}`);
  if (isLocalFile(pathOrAddress)) await fileAt(pathOrAddress).copy(copy);
  else await whileServerAsked(File.downloadFileAsync(pathOrAddress, copy));
  return copy;
}

/**
 * Puts a picture or video, local or on the web, into the photo album. False when that has failed; `undefined` when the
 * member has been told already why it cannot be done.
 */
export async function putIntoAlbum(pathOrAddress: string, kind: 'picture' | 'video' = 'picture') {
  try {
    const library = await loadCode(() => import('expo-media-library'));
    const writeOnly = true;
    // Android 11 and 12 need no permission to add a file, yet the library would ask for one.
    const mayWrite =
      (phone.isAndroid && phone.apiLevel >= 30) ||
      (await askAccess('相册', {
        get: () => library.getPermissionsAsync(writeOnly),
        request: () => library.requestPermissionsAsync(writeOnly),
      }));
    if (!mayWrite) return mayWrite;
    const copy = await copyForAlbum(pathOrAddress, kind === 'video' ? '.mp4' : '.jpg');
    await library.Asset.create(copy.uri).finally(() => copy.delete());
    return true;
  } catch {
    return false;
  }
}
