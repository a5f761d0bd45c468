import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { existsSync } from 'node:fs';

import { checkedBundle } from './tools/bundles';
import { requireChromium } from './tools/chromium';
import { keptMetro } from './tools/keptMetro';

async function appSetting(isExported: boolean) {
  if (!isExported) return { METRO_PORT: String(await keptMetro()) };
  const folder = checkedBundle('web');
  if (!existsSync(folder)) throw new Error('There is no web export yet: `npm run test:web` makes one.');
  return { WEB_EXPORT: folder };
}

/** Runs journeys on the code as it is now, or with `--exported` on the web export. The rest goes to Playwright. */
export default async function journeys(args: string[]) {
  requireChromium();
  const playwright = spawn(
    process.execPath,
    [
      require.resolve('@playwright/test/cli'),
      'test',
      // Playwright empties its folder first, which would take the pictures of a run beside this one.
      `--output=test-results/${process.pid}`,
      ...args.filter((arg) => arg !== '--exported'),
    ],
    { stdio: 'inherit', env: { ...process.env, ...(await appSetting(args.includes('--exported'))) } },
  );
  const [status] = await once(playwright, 'close');
  process.exitCode = status ?? 1;
}
