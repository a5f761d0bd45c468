import { readFile } from 'node:fs/promises';

import type { FileChooser, Locator, Page } from '@playwright/test';

import { type AccountKey, DEFAULT_ACCOUNT } from '@preview/accounts';
import { HOST_MEMORY_KEY, type HostMemory, type HostSettings } from '@preview/host/memory';
import type { Preview } from '@preview/server';

import { find, type Words } from './find';
import { driveHost } from './host';
import { standsStill, takesTouches, touch } from './touch';
import { watch } from './watch';

export interface StartOptions {
  /** Who is signed in. "none" is the very first start: no token, no consent. */
  as?: AccountKey | 'none';
  ios?: boolean;
  host?: Partial<HostSettings>;
  /** What the key-value store holds besides the session. */
  stored?: Record<string, unknown>;
}

type Target = Words | Locator;

export type App = Awaited<ReturnType<typeof driveApp>>;

/** A cold bundler needs a while for the first page. */
const START_LIMIT = 120_000;

/** A poster is drawn before it is saved. */
const SAVING_LIMIT = 60_000;

const ANY_PAGE = '[data-testid^="page:"]';

/** The app in a browser page, as journeys, pictures and measurements use it. */
export async function driveApp(page: Page, { origin, backend }: Preview) {
  const watched = watch(page);
  const found = find(page);
  let starts = 0;

  // A file saved meanwhile must not change the running app.
  await page.routeWebSocket(/\/(hot|message)$/, () => {});
  // tsx wraps named functions in `__name`, also those that are sent to the browser.
  await page.addInitScript('globalThis.__name = (named) => named');

  async function sessionOf(account: AccountKey | 'none') {
    if (account === 'none') return {};
    const response = await backend.app.request(`${origin}/preview/session/${account}`);
    const { token, user } = await response.json();
    return { ...(user && { User: user }), 'User.token': token, isReadHint: 1 };
  }

  /** Fills the device's store for the next load of the app, and for no later one. */
  async function prepare({ as = DEFAULT_ACCOUNT, ios, host, stored }: StartOptions = {}) {
    const memory: HostMemory = { settings: { system: ios ? 'ios' : 'android', ...host } };
    const values = { ...(await sessionOf(as)), [HOST_MEMORY_KEY]: memory, ...stored };
    await page.addInitScript(
      (start) => {
        if (location.origin !== start.origin || sessionStorage.getItem(start.mark)) return;
        sessionStorage.setItem(start.mark, 'done');
        localStorage.clear();
        for (const [key, value] of Object.entries(start.values))
          localStorage.setItem(key, JSON.stringify(value));
      },
      { origin, values, mark: `start ${++starts}` },
    );
  }

  async function firstPageDrawn() {
    const giveUpAt = Date.now() + START_LIMIT;
    const isDrawn = async () => (await page.locator(ANY_PAGE).count()) > 0;
    while (!(await isDrawn()) && watched.errors().length === 0 && Date.now() < giveUpAt) {
      await page.waitForTimeout(50);
    }
    if (!(await isDrawn())) await watched.settled();
    if (!(await isDrawn())) throw new Error('The app did not start.');
    await watched.codeLoaded();
  }

  /** Taps a text, a label or a placeholder where a finger can reach it. */
  async function tap(target: Target) {
    const isWords = typeof target === 'string' || target instanceof RegExp;
    const view = isWords ? await found.reachable(target) : target;
    await standsStill(view);
    await takesTouches(page, view);
    await view.tap();
  }

  return {
    page,
    origin,
    backend,
    host: driveHost(page),
    errors: watched.errors,
    settled: watched.settled,
    ...found,
    ...touch(page),
    prepare,
    tap,

    /** Starts the app at a page's address, on a device that holds nothing but what `options` say. */
    async start(address = '/', options?: StartOptions) {
      await prepare(options);
      await page.goto(new URL(address, origin).href, { timeout: START_LIMIT });
      await firstPageDrawn();
    },

    /** Starts the app again where it is, with all that it has stored. */
    async reload() {
      await page.reload({ timeout: START_LIMIT });
      await firstPageDrawn();
    },

    async tapInTurn(...targets: Target[]) {
      for (const target of targets) await tap(target);
    },

    /** Taps what opens the file chooser, and chooses there. */
    async chooseFile(opener: Target, file: Parameters<FileChooser['setFiles']>[0]) {
      const [chooser] = await Promise.all([page.waitForEvent('filechooser'), tap(opener)]);
      await chooser.setFiles(file);
    },

    /** Taps what saves a file, as into the album, and gives the file's bytes. */
    async saveFile(button: Target) {
      const [download] = await Promise.all([
        page.waitForEvent('download', { timeout: SAVING_LIMIT }),
        tap(button),
      ]);
      return readFile(await download.path());
    },

    /** What each call whose path ends like this has carried, in its query or its body. */
    sentTo: (ending: string) => backend.requestsTo(ending).map(({ query, body }) => ({ ...query, ...body })),

    /** Path and query of the page in front. */
    address: () => page.evaluate(() => location.pathname + location.search),

    /** For a journey that causes an error on purpose: such errors do not fail it. */
    allowErrors: watched.allow,
  };
}
