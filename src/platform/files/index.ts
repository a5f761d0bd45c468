import { Directory, File, Paths } from 'expo-file-system';

import { fileAddress } from './paths';
import type { DisplayUri, Files } from './types';

export const files: Files = {
  get cacheDirectory() {
    return Paths.cache.uri;
  },

  async sizeOf(file) {
    try {
      const { exists, size } = new File(fileAddress(file));
      return exists ? size : undefined;
    } catch {
      return undefined;
    }
  },

  readText: async (file) => new File(fileAddress(file)).text(),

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
