import { blobAt, dropBlob, keepBlob, objectUrlOf, pathsUnder } from './browserDisk';
import { isLocalFile, localPath } from './paths';
import type { DisplayUri, Files } from './types';

export const files: Files = {
  cacheDirectory: 'file:///cache/',

  sizeOf: async (file) => (await blobAt(file))?.size,

  async readText(file) {
    const blob = await blobAt(file);
    if (!blob) throw new Error('There is no such file');
    return blob.text();
  },

  writeText: (file, text) => keepBlob(file, new Blob([text], { type: 'text/plain;charset=utf-8' })),

  async listDirectory(folder) {
    const paths = await pathsUnder(folder);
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
