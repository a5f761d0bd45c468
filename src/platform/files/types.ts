/** The device's files, named by "file://" addresses. The address of a folder ends in "/". */
export interface Files {
  /** For what can be made again: the system may empty it. */
  readonly cacheDirectory: string;
  /** Where a file lies now whose path an earlier run has stored: an update moves the app's folder on an iPhone. */
  locate(storedPath: string): string;
  /** In bytes; `undefined` when the file is gone or may not be read. */
  sizeOf(file: string): Promise<number | undefined>;
  /** Rejects when there is no such file. */
  readText(file: string): Promise<string>;
  /** Without a data-address prefix. Rejects when there is no such file. */
  readBase64(file: string): Promise<string>;
  /** Replaces the whole file, and makes the folders that lead to it. */
  writeText(file: string, text: string): Promise<void>;
  /** A missing file is no failure. */
  deleteFile(file: string): Promise<void>;
  /** The names of the files and folders in it; none when there is no such folder. */
  listDirectory(folder: string): Promise<string[]>;
  /** With all that is in it. A missing folder is no failure. */
  deleteDirectory(folder: string): Promise<void>;
}

/** What a picture or a player needs to show a web address, or a local path with or without "file://". */
export type DisplayUri = (pathOrAddress: string) => string;
