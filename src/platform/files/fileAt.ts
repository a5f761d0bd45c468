import { File } from 'expo-file-system';

import { fileAddress, localPath } from './paths';

const encoded = (path: string) => localPath(path).split('/').map(encodeURIComponent).join('/');

/**
 * The phone's file at a path that is plain or encoded, as the host gives both. The library reads every path as an
 * address: it would cut a plain one at "#", and an older iPhone finds no file with a plain Chinese name.
 */
export function fileAt(path: string) {
  const file = new File(fileAddress(encoded(path)));
  return file.exists ? file : new File(fileAddress(path));
}
