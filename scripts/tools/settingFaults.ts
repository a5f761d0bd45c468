import { readFileSync } from 'node:fs';

type Environment = Partial<Record<string, string>>;

/** Without the scheme, the web bridge and every QR link would silently stop working. */
const HOSTS = ['SERVER_HOST', 'SITE_HOST', 'LINK_HOST'].map((name) => `EXPO_PUBLIC_${name}`);

function neededSettings() {
  const source = readFileSync('src/base/settings.ts', 'utf8');
  return [...new Set(source.match(/(?<!optional\(\s*process\.env\.)EXPO_PUBLIC_\w+/g))];
}

/** Why a build with these settings is not fit for a release, one line for each fault. */
export function settingFaults(environment: Environment) {
  const missing = neededSettings().filter((name) => !environment[name]);
  const insecure = HOSTS.filter((name) => environment[name] && !environment[name].startsWith('https://'));
  return [
    ...missing.map((name) => `${name} is missing`),
    ...insecure.map((name) => `${name} does not begin with "https://"`),
  ];
}
