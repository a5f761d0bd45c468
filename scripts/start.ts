/*
 * Serves the preview from a bundler of its own, prints its addresses and opens the one with the
 * panel.
 */
import { spawn } from 'node:child_process';

import { startPreview } from '@preview/server';

import { startMetro } from './tools/expo';

/** The same address on every start keeps what the app has stored in the browser. */
const USUAL_PORT = 4300;

const OPENERS: Partial<Record<NodeJS.Platform, string>> = { darwin: 'open', win32: 'explorer' };

export default async function start() {
  // A signal's default end would skip the 'exit' handlers, and `startMetro` kills the bundler in
  // one. Ending through `process.exit` runs them.
  for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => process.exit());
  const { origin } = await startPreview(
    { metroPort: await startMetro() },
    Number(process.env.PORT ?? USUAL_PORT),
  );

  console.log(`\nVesko with the host's panel: ${origin}/preview\nThe app alone:               ${origin}\n`);
  spawn(OPENERS[process.platform] ?? 'xdg-open', [`${origin}/preview`], { stdio: 'ignore', detached: true })
    .on('error', () => console.log('No browser could be opened: open the address yourself.'))
    .unref();
}
