// What a journey is written with: `import { expect, test } from './support'`.
import { test as base, expect } from '@playwright/test';

import type { Backend } from '@preview/backend/backend';
import { type AppSource, type Preview, startPreview } from '@preview/server';

import { type App, driveApp } from './app';
import type { Host } from './host';
import { followToasts } from './toasts';

export { expect };
export type { App };

function appSource(): AppSource {
  const { WEB_EXPORT, METRO_PORT } = process.env;
  if (WEB_EXPORT) return { folder: WEB_EXPORT };
  if (METRO_PORT) return { metroPort: Number(METRO_PORT) };
  throw new Error('Journeys are started with `npm run journeys`.');
}

interface Fixtures {
  source: AppSource;
  preview: Preview;
  /** This journey's own backend, with fresh data. */
  backend: Backend;
  /** The app on a phone. An error in the page or its console fails the journey, as does an unknown operation. */
  app: App & { expectToast: (words: string) => Promise<void> };
  /** The controls of the host's stand-in, once the app has started. */
  host: Host;
}

export const test = base.extend<Fixtures>({
  source: appSource(),

  async preview({ source }, provide) {
    const preview = await startPreview(source);
    await provide(preview);
    preview.close();
  },

  backend: ({ preview }, provide) => provide(preview.backend),

  async app({ page, preview }, provide) {
    const app = await driveApp(page, preview);
    await provide({ ...app, expectToast: await followToasts(page) });
    expect(app.errors(), 'errors in the page').toEqual([]);
    expect([...preview.backend.missing], 'operations that the backend lacks').toEqual([]);
  },

  host: ({ app }, provide) => provide(app.host),
});
