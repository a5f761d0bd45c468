import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

import { addressOfKey } from '../world/media';

const FOLDER = join(__dirname, '../../../node_modules/@phosphor-icons/core/assets/duotone');

/** The address of a two-tone icon of the app's icon set, for the entries that the server gives a picture. */
export const iconAddress = (name: string) => addressOfKey(`icon/${name}.svg`);

/** Ink lines over a teal wash, as the app draws its own. */
export function drawIcon(fileName: string) {
  const [, name] = /^([a-z-]+)\.svg$/.exec(fileName) ?? [];
  const file = join(FOLDER, `${name}-duotone.svg`);
  if (!name || !existsSync(file)) return undefined;
  return readFileSync(file, 'utf8')
    .replace('fill="currentColor"', 'fill="#222222" width="256" height="256"')
    .replace('opacity="0.2"', 'fill="#2AB8C3" opacity="0.32"');
}
