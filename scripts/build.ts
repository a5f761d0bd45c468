import { existsSync, readFileSync, statSync } from 'node:fs';

import { bundleForPhone, PHONES } from './tools/bundles';

/** Expo reads these too, and the first that names a setting holds. */
const SETTINGS_FILES = ['.env.production.local', '.env.local', '.env.production', '.env'];

function missingSettings() {
  for (const file of SETTINGS_FILES) if (existsSync(file)) process.loadEnvFile(file);
  const source = readFileSync('src/base/settings.ts', 'utf8');
  const needed = new Set(source.match(/(?<!optional\(\s*process\.env\.)EXPO_PUBLIC_\w+/g));
  return [...needed].filter((name) => !process.env[name]);
}

export default async function build() {
  const missing = missingSettings();
  const files = await Promise.all(PHONES.map((phone) => bundleForPhone(phone, `build/${phone}`)));
  for (const file of files)
    console.log(`${file} (${Math.round(statSync(file).size / 1000)} kB), assets beside it`);
  if (missing.length > 0)
    console.warn(['\nNot fit for a release. These settings are missing:', ...missing].join('\n  '));
}
