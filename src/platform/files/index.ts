import { Directory, File, Paths } from 'expo-file-system';

import { fileAt } from './fileAt';
import { fileAddress } from './paths';
import type { DisplayUri, Files } from './types';

/** The name of the app's folder on an iPhone, in a path or an address. */
const IOS_FOLDER_NAME = /(?<=\/Containers\/Data\/Application\/)[^/]+/;

export const files: Files = {
  get cacheDirectory() {
    return Paths.cache.uri;
  },

  locate(storedPath) {
    const [name] = IOS_FOLDER_NAME.exec(Paths.cache.uri) ?? [];
    return name ? storedPath.replace(IOS_FOLDER_NAME, name) : storedPath;
  },

  async sizeOf(file) {
    try {
      const { exists, size } = fileAt(file);
      return exists ? size : undefined;
    } catch {
      return undefined;
    }
  },

  readText: async (file) => fileAt(file).text(),

  readBase64: async (file) => fileAt(file).base64(),

  async writeText(file, text) {
    const target = new File(fileAddress(file));
    target.parentDirectory.create({ intermediates: true, idempotent: true });
    target.write(text);
  },

  async deleteFile(file) {
    const found = fileAt(file);
    if (found.exists) found.delete();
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

/** An iPhone before iOS 17 shows nothing at an address with a plain Chinese character or a space. */
export const displayUri: DisplayUri = (pathOrAddress) =>
  fileAddress(pathOrAddress).replace(/[^!-~]+/g, encodeURIComponent);
