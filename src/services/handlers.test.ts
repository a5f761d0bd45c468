import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

import { areas } from '@preview/backend/areas';
import { tableOf } from '@preview/backend/frame/api';
import { launchClient } from '@testing/launchClient';

const SOURCE = join(__dirname, '..');

const codeIn = (folder: string) =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .filter((file) => /(?<!\.test)\.tsx?$/.test(file))
    .map((file) => readFileSync(join(folder, file), 'utf8'))
    .join('\n');

const namesIn = (code: string, pattern: RegExp) => [...code.matchAll(pattern)].map(([, name = '']) => name);

test('the local backend has a handler for every operation that the app calls', async () => {
  const called = new Set(namesIn(codeIn(SOURCE), /\bApi\.(\w+)/g));
  const defined = namesIn(
    codeIn(join(__dirname, 'operations')),
    /export const (\w+) =\s+(?:get|post|remove)\(/g,
  );
  const names = defined.filter((name) => called.has(name));

  const { Api, sent } = launchClient();
  // Only method and path count. The lists are for the operations that go through an argument.
  for (const name of names) await Reflect.get(Api, name)({ answerCard: [] });

  const handlers = tableOf(areas);
  const asked = sent.map(({ method, address }) => `${method} ${address.replace(/\?.*/, '')}`);
  expect(asked.length).toBeGreaterThan(200);
  expect(asked.filter((operation) => !handlers.has(operation))).toEqual([]);
});
