/*
 * Compares source and documentation as plain text, by paths relative to the working directory.
 */
import { readFileSync } from 'node:fs';

test('docs/settings.md lists every setting', () => {
  const names = readFileSync('src/base/settings.ts', 'utf8').match(/(?<=EXPO_PUBLIC_)\w+/g) ?? [];
  const listed = readFileSync('docs/settings.md', 'utf8');

  // An empty match would otherwise pass the next check.
  expect(names).toContain('SERVER_HOST');
  expect(names.filter((name) => !listed.includes(`\`${name}\``))).toEqual([]);
});
