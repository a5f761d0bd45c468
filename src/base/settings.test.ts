import { readFileSync } from 'node:fs';

test('the README lists every setting', () => {
  const names = readFileSync('src/base/settings.ts', 'utf8').match(/(?<=EXPO_PUBLIC_)\w+/g) ?? [];
  const readme = readFileSync('README.md', 'utf8');

  expect(names).toContain('SERVER_HOST');
  expect(names.filter((name) => !readme.includes(`\`${name}\``))).toEqual([]);
});
