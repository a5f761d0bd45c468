import { File, Paths } from 'expo-file-system';

import { fileAddress, isLocalFile } from './files/paths';
import { loadCode } from './loadCode';

/** The album tells a picture from a video by the file's ending. */
async function download(address: string) {
  const ending = /\.\w{3,4}$/.exec(address.replace(/[?#].*/, ''))?.[0] ?? '.jpg';
  const file = await File.downloadFileAsync(address, new File(Paths.cache, `album-${Date.now()}${ending}`));
  return file.uri;
}

/** Puts a picture or video, local or on the web, into the photo album. False when refused or failed. */
export async function putIntoAlbum(pathOrAddress: string): Promise<boolean> {
  try {
    const { Asset, requestPermissionsAsync } = await loadCode(() => import('expo-media-library'));
    const writeOnly = true;
    const { granted } = await requestPermissionsAsync(writeOnly);
    if (!granted) return false;
    await Asset.create(
      isLocalFile(pathOrAddress) ? fileAddress(pathOrAddress) : await download(pathOrAddress),
    );
    return true;
  } catch {
    return false;
  }
}
