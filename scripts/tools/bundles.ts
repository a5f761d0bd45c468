import { mkdirSync, rmSync } from 'node:fs';
import path from 'node:path';

import { runExpo, withoutSettings } from './expo';

export const PHONES = ['android', 'ios'] as const;
export type Phone = (typeof PHONES)[number];

/** Where the checks put their bundles. `npm test` names a folder of its own, so that two can run at once. */
export const checkedBundle = (platform: string) =>
  path.resolve(process.env.CHECKED_BUNDLES ?? '.cache/bundles', platform);

export const exportWeb = (folder: string, environment: Record<string, string> = {}) =>
  runExpo(['export', '--platform', 'web', '--output-dir', folder], { ...withoutSettings(), ...environment });

/** Writes what a host app loads, Hermes bytecode and its assets, and resolves with the bytecode's path. */
export async function bundleForPhone(phone: Phone, folder: string, ...moreOptions: string[]) {
  const bytecode = path.join(folder, phone === 'android' ? 'index.android.bundle' : 'main.jsbundle');
  rmSync(folder, { recursive: true, force: true });
  mkdirSync(folder, { recursive: true });
  await runExpo([
    'export:embed',
    `--platform=${phone}`,
    '--entry-file=index.ts',
    '--dev=false',
    `--minify=${phone === 'android'}`,
    '--bytecode=true',
    `--bundle-output=${bytecode}`,
    `--assets-dest=${folder}`,
    ...moreOptions,
  ]);
  return bytecode;
}
