/*
 * Loads the settings, bundles the app for each phone and prints the sizes. Faults in the settings
 * are found before bundling but thrown last, so an unfit build still leaves bundles to try out,
 * while the command fails.
 */
import { existsSync, statSync } from 'node:fs';

import { bundleForPhone, PHONES } from './tools/bundles';
import { settingFaults } from './tools/settingFaults';

/** Expo reads these too, and the first that names a setting holds. */
const SETTINGS_FILES = ['.env.production.local', '.env.local', '.env.production', '.env'];

export default async function build() {
  for (const file of SETTINGS_FILES) if (existsSync(file)) process.loadEnvFile(file);
  const faults = settingFaults(process.env);
  const files = await Promise.all(PHONES.map((phone) => bundleForPhone(phone, `build/${phone}`)));
  for (const file of files)
    console.log(`${file} (${Math.round(statSync(file).size / 1000)} kB), assets beside it`);
  if (faults.length > 0) throw new Error(['\nNot fit for a release:', ...faults].join('\n  '));
}
