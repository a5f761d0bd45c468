import { Directory, File, Paths } from 'expo-file-system';

import { fileAddress, localPath } from './paths';
import type { DisplayUri, Files } from './types';

/** The name of the app's folder on an iPhone, in a path or an address. */
const IOS_FOLDER_NAME = /(?<=\/Containers\/Data\/Application\/)[^/]+/;

function sizeAt(file: string) {
  try {
    const { exists, size } = new File(fileAddress(file));
    return exists ? size : undefined;
  } catch {
    return undefined;
  }
}

export const files: Files = {
  get cacheDirectory() {
    return Paths.cache.uri;
  },

  locate(storedPath) {
    const [name] = IOS_FOLDER_NAME.exec(Paths.cache.uri) ?? [];
    return name ? storedPath.replace(IOS_FOLDER_NAME, name) : storedPath;
  },

  // The library reads a path as an address, and would cut one at "#". The host gives paths both plain and encoded.
  sizeOf: async (file) =>
    sizeAt(localPath(file).split('/').map(encodeURIComponent).join('/')) ?? sizeAt(file),

  readText: async (file) => new File(fileAddress(file)).text(),

  readBase64: async (file) => new File(fileAddress(file)).base64(),

  async writeText(file, text) {
    const target = new File(fileAddress(file));
    target.parentDirectory.create({ intermediates: true, idempotent: true });
    target.write(text);
  },

  async listDirectory(folder) {
    const directory = new Directory(fileAddress(folder));
    return directory.exists ? directory.list().map(({ name }) => name) : [];
  },

  async deleteDirectory(folder) {
    const directory = new Directory(fileAddress(folder));
    if (directory.exists) directory.delete();
  },
};

export const displayUri: DisplayUri = fileAddress;
