import { readFileSync } from 'node:fs';

type Environment = Partial<Record<string, string>>;

/** Finds whether a setting is optional, its name, and whether the preview puts an address of its own in its place. */
const SETTING = /(optional\(\s*)?process\.env\.(EXPO_PUBLIC_\w+)(?:\W+(preview))?/g;

/** Why a build with these settings is not fit for a release, one line for each fault. */
export function settingFaults(environment: Environment) {
  const settings = [...readFileSync('src/base/settings.ts', 'utf8').matchAll(SETTING)];
  const faults = settings.flatMap(([, optional, name = '', preview]) => {
    const value = environment[name];
    if (!value) return optional ? [] : `${name} is missing`;
    const isAddress = preview || name.endsWith('_CDN');
    // Phones load nothing over plain HTTP, and without a scheme it is no address at all.
    return isAddress && !value.startsWith('https://') ? `${name} does not begin with "https://"` : [];
  });

  const names = settings.map(([, , name]) => name);
  const unknown = Object.keys(environment).filter(
    (name) => name.startsWith('EXPO_PUBLIC_') && !names.includes(name),
  );
  return [...faults, ...unknown.map((name) => `${name} is no setting`)];
}
