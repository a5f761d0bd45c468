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

/** Without the scheme, the web bridge and every QR link would silently stop working. */
const insecureHosts = () =>
  ['SERVER_HOST', 'SITE_HOST', 'LINK_HOST']
    .map((name) => `EXPO_PUBLIC_${name}`)
    .filter((name) => process.env[name] && !process.env[name].startsWith('https://'));

export default async function build() {
  const faults = [
    ...missingSettings().map((name) => `${name} is missing`),
    ...insecureHosts().map((name) => `${name} does not begin with "https://"`),
  ];
  const files = await Promise.all(PHONES.map((phone) => bundleForPhone(phone, `build/${phone}`)));
  for (const file of files)
    console.log(`${file} (${Math.round(statSync(file).size / 1000)} kB), assets beside it`);
  if (faults.length > 0) console.warn(['\nNot fit for a release:', ...faults].join('\n  '));
}
