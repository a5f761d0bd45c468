/*
 * Builds SVG drawings with text and puts them into the same map that holds uploads, so the storage
 * service finds them by key like any uploaded file.
 */
import { addressOfKey } from '../world/media';
import type { World } from '../world/world';
import { uploadsOf } from './files';

export const words = (text: string, x: number, y: number, size: number, fill: string, anchor = 'start') =>
  `<text x="${x}" y="${y}" font-size="${size}" font-weight="600" fill="${fill}" text-anchor="${anchor}">${text}</text>`;

/** Stores a picture that carries words, as the operators upload them, and gives its record. */
export function lettered(world: World, name: string, [width, height]: [number, number], ...shapes: string[]) {
  // The name alone decides the key, so a second drawing of the same name in one world replaces the
  // first.
  const key = `${name}.svg`;
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}" font-family="system-ui, sans-serif">${shapes.join('')}</svg>`;
  uploadsOf(world).set(key, { type: 'image/svg+xml', bytes: Buffer.from(svg) });
  return { url: addressOfKey(key), width, height };
}
