import { mkdirSync, mkdtempSync, readFileSync, rmSync } from 'node:fs';
import path from 'node:path';
import { Script } from 'node:vm';

import type { Phone as System } from '../scripts/tools/bundles';
import { runExpo, withoutSettings } from '../scripts/tools/expo';

/** The release bundle as a script that Node can run. It is not minified, so that a stack names the functions. */
export async function releaseScript(
  system: System,
  entry = 'index.ts',
  environment: Record<string, string> = {},
) {
  mkdirSync('.cache', { recursive: true });
  const folder = mkdtempSync('.cache/phone-');
  const file = path.join(folder, `${system}.js`);
  try {
    await runExpo(
      [
        'export:embed',
        `--platform=${system}`,
        `--entry-file=${entry}`,
        `--bundle-output=${file}`,
        '--dev=false',
        '--minify=false',
        '--bytecode=false',
      ],
      { ...withoutSettings(), ...environment },
    );
    return new Script(readFileSync(file, 'utf8'), { filename: path.basename(file) });
  } finally {
    rmSync(folder, { recursive: true, force: true });
  }
}
