import { readdirSync, readFileSync } from 'node:fs';
import { extname, join } from 'node:path';

import { defineState } from '../frame/state';
import type { World } from '../world/world';

export type StoredFile = { type: string; bytes: Buffer };

const FOLDER = join(__dirname, '../files');

const TYPES: Record<string, string> = {
  '.jpg': 'image/jpeg',
  '.mp3': 'audio/mpeg',
  '.mp4': 'video/mp4',
  '.pdf': 'application/pdf',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
};

export const uploadsOf = defineState(() => new Map<string, StoredFile>());

/** An uploaded file, or one of those that lie in the folder from the start. */
export function findFile(world: World, key: string): StoredFile | undefined {
  const uploaded = uploadsOf(world).get(key);
  if (uploaded || !readdirSync(FOLDER).includes(key)) return uploaded;
  return { type: TYPES[extname(key)] ?? 'application/octet-stream', bytes: readFileSync(join(FOLDER, key)) };
}

/** The whole file, or the part that a `Range` header asks for: a player cannot seek without that. */
export function fileResponse({ type, bytes }: StoredFile, range = '') {
  const headers = {
    'content-type': type,
    'accept-ranges': 'bytes',
    // An uploaded page or drawing must not run a script on the preview's origin.
    'content-security-policy': 'sandbox',
    'x-content-type-options': 'nosniff',
  };
  const [, from, to] = /^bytes=(\d*)-(\d*)$/.exec(range) ?? [];
  if (!from && !to) return new Response(new Uint8Array(bytes), { headers });

  const size = bytes.length;
  const start = from ? Number(from) : Math.max(0, size - Number(to));
  const end = from && to ? Math.min(Number(to), size - 1) : size - 1;
  if (start > end)
    return new Response(null, { status: 416, headers: { 'content-range': `bytes */${size}` } });
  return new Response(new Uint8Array(bytes.subarray(start, end + 1)), {
    status: 206,
    headers: { ...headers, 'content-range': `bytes ${start}-${end}/${size}` },
  });
}
