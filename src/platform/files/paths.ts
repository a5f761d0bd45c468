/** Pickers and the host hand out local files both with "file://" and without. */
export const isLocalFile = (pathOrAddress: string) => /^(file:|\/(?!\/))/.test(pathOrAddress);

/** "/a/b.jpg", whether "file:" stood before it or not, and however many slashes followed that. */
export const localPath = (file: string) => file.replace(/^(file:)?\/+/, '/');

/** "file:///a/b.jpg" for a local file in any of its forms; other addresses as they are. */
export const fileAddress = (pathOrAddress: string) =>
  isLocalFile(pathOrAddress) ? `file://${localPath(pathOrAddress)}` : pathOrAddress;
