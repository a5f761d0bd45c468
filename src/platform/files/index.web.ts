/*
 * Serves the file interface in a browser, where files are blobs kept by path. Both readers share
 * one lookup that rejects when there is no blob, while a size is then just undefined. Folders are
 * known here from the paths under them, which listing shortens to names and deleting drops
 * together.
 */
import { blobAt, dropBlob, keepBlob, objectUrlOf, pathsUnder } from './browserDisk';
import { isLocalFile, localPath } from './paths';
import type { DisplayUri, Files } from './types';

async function existingBlob(file: string) {
  const blob = await blobAt(file);
  if (!blob) throw new Error('There is no such file');
  return blob;
}

export const files: Files = {
  cacheDirectory: 'file:///cache/',

  locate: (storedPath) => storedPath,

  sizeOf: async (file) => (await blobAt(file))?.size,

  readText: async (file) => (await existingBlob(file)).text(),

  async readBase64(file) {
    const bytes = new Uint8Array(await (await existingBlob(file)).arrayBuffer());
    return btoa(Array.from(bytes, (byte) => String.fromCodePoint(byte)).join(''));
  },

  writeText: (file, text) => keepBlob(file, new Blob([text], { type: 'text/plain;charset=utf-8' })),

  deleteFile: (file) => dropBlob(localPath(file)),

  async listDirectory(folder) {
    const paths = await pathsUnder(folder);
    // In "/cache/" the path "/cache/a/b.txt" gives "a/b.txt" and then "a"; without the folder's
    // closing slash the name would come out empty.
    const names = paths.map((path) => path.slice(localPath(folder).length).replace(/\/.*/, ''));
    return [...new Set(names)];
  },

  async deleteDirectory(folder) {
    await Promise.all((await pathsUnder(folder)).map(dropBlob));
  },
};

export const displayUri: DisplayUri = (pathOrAddress) => {
  if (!isLocalFile(pathOrAddress)) return pathOrAddress;
  // Callers append the image service's query to local files too.
  return objectUrlOf(pathOrAddress.replace(/\?.*/, '')) ?? pathOrAddress;
};
