import { isLocalFile, localPath } from './paths';

// A browser's stand-in for the phone's disk, for `.web` files and the preview only. Files are at hand at once
// from memory, and outlive a reload in the cache storage where there is one (tests have none).

const TEMPORARY = 'file:///cache/temporary/';

const inMemory = new Map<string, { blob: Blob; objectUrl?: string }>();

const openStorage = async () => (typeof caches === 'undefined' ? undefined : caches.open('vesko-files'));
const storageKey = (path: string) => `/?path=${encodeURIComponent(path)}`;

function dropFromMemory(path: string) {
  const objectUrl = inMemory.get(path)?.objectUrl;
  if (objectUrl) URL.revokeObjectURL(objectUrl);
  inMemory.delete(path);
}

/** Makes `blob` the local file at that path, which may be given with "file://" or without. */
export async function keepBlob(file: string, blob: Blob) {
  const path = localPath(file);
  dropFromMemory(path);
  inMemory.set(path, { blob });
  const storage = await openStorage();
  // With the storage full, the file still lasts until the next reload.
  await storage?.put(storageKey(path), new Response(blob)).catch(() => {});
}

/** Keeps `blob` under a new path that ends in `name`, and gives its "file://" address. */
export async function keepTemporaryBlob(name: string, blob: Blob) {
  const unique = Date.now().toString(36) + Math.random().toString(36).slice(2, 6);
  const address = `${TEMPORARY}${unique}-${name.replace(/[^\w.-]/g, '_')}`;
  await keepBlob(address, blob);
  return address;
}

/** The local file at that path, in any of its forms; `undefined` when there is none. */
export async function blobAt(file: string): Promise<Blob | undefined> {
  const path = localPath(file);
  const known = inMemory.get(path);
  if (known) return known.blob;
  const storage = await openStorage();
  const stored = await storage?.match(storageKey(path));
  return stored?.blob();
}

/** The content of a local file or of a web address. Rejects when there is none. */
export async function loadBlob(pathOrAddress: string): Promise<Blob> {
  const local = isLocalFile(pathOrAddress) ? await blobAt(pathOrAddress) : undefined;
  if (local) return local;
  const response = await fetch(pathOrAddress);
  if (!response.ok) throw new Error(`A file could not be loaded: status ${response.status}`);
  return response.blob();
}

/** An address that the browser can show, for a file kept since the page was loaded. */
export function objectUrlOf(file: string): string | undefined {
  const known = inMemory.get(localPath(file));
  if (!known) return undefined;
  known.objectUrl ??= URL.createObjectURL(known.blob);
  return known.objectUrl;
}

/** The paths of all files in a folder, at any depth. */
export async function pathsUnder(folder: string) {
  const storage = await openStorage();
  const requests = (await storage?.keys()) ?? [];
  const stored = requests.map(({ url }) => new URL(url).searchParams.get('path') ?? '');
  const prefix = localPath(folder);
  return [...new Set([...stored, ...inMemory.keys()])].filter((path) => path.startsWith(prefix));
}

export async function dropBlob(path: string) {
  dropFromMemory(path);
  const storage = await openStorage();
  await storage?.delete(storageKey(path));
}

export async function dropTemporaryBlobs() {
  await Promise.all((await pathsUnder(TEMPORARY)).map(dropBlob));
}
