import { mkdirSync, mkdtempSync, rmSync } from 'node:fs';
import path from 'node:path';

import { chromium } from '@playwright/test';

import { startPreview } from '@preview/server';

import { driveApp } from '../../e2e/support/app';
import { exportWeb } from '../../scripts/tools/bundles';
import { launchOptions, phoneWindow } from '../../scripts/tools/chromium';

/** Makes an export ten times slower, so only the measured builds have it. */
const TREE_SHAKING = { EXPO_UNSTABLE_METRO_OPTIMIZE_GRAPH: '1', EXPO_UNSTABLE_TREE_SHAKING: '1' };

export interface Figure {
  name: string;
  value: number;
  unit?: string;
  /** The goal. A figure without one is there to be watched. */
  atMost?: number;
  /** What the value was made of. */
  detail?: string;
}

type Exports = ReturnType<typeof createExports>;

export type Bench = Awaited<ReturnType<typeof openBench>>['bench'];

/** The default export of a file in bench/figures. */
export type Measure = (bench: Bench) => Promise<Figure[]>;

/** The entries in bench/apps. */
const OWN_APPS = { bench: 'withBenchPages.ts', bare: 'bare.tsx' };

/** "app" is the web export as it ships, "bench" the same with the pages of bench/pages. */
type Build = 'app' | keyof typeof OWN_APPS;

const SLOWDOWN = 4;

/** What all files of figures measure. */
export function createExports() {
  mkdirSync('.cache', { recursive: true });
  const scratch = path.resolve(mkdtempSync('.cache/bench-'));
  process.on('exit', () => rmSync(scratch, { recursive: true, force: true }));
  const exports = new Map<Build, Promise<string>>();

  /** The folder of a web export, which is made when first asked for. */
  function exported(build: Build) {
    const folder = path.join(scratch, build);
    const ownApp = build !== 'app' && {
      EXPO_OVERRIDE_METRO_CONFIG: path.resolve('bench/metro.config.js'),
      BENCH_APP: OWN_APPS[build],
    };
    const made = exports.get(build) ?? exportWeb(folder, { ...TREE_SHAKING, ...ownApp }).then(() => folder);
    exports.set(build, made);
    return made;
  }

  return { scratch, exported };
}

/** The tools of one file of figures, with a browser of its own: once that is closed, nothing goes on measuring. */
export async function openBench({ scratch, exported }: Exports) {
  const browser = await chromium.launch(launchOptions());
  const openPhones = new Set<() => Promise<void>>();

  /** A phone with its own backend, on which the app has not started yet: the `app` of a journey. */
  async function phone({ build = 'bench', slowed = false }: { build?: Build; slowed?: boolean } = {}) {
    const preview = await startPreview({ folder: await exported(build) });
    const page = await browser.newPage(phoneWindow);
    const app = await driveApp(page, preview);
    const devTools = await page.context().newCDPSession(page);
    if (slowed) await devTools.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN });

    /** A figure of a page that has failed would be worth nothing, so this throws then. */
    async function close() {
      openPhones.delete(close);
      await page.close();
      preview.close();
      if (app.errors().length > 0) throw new Error(app.errors().join('\n'));
    }
    openPhones.add(close);
    return { ...app, devTools, close };
  }

  const close = () =>
    Promise.all([...openPhones].map((closePhone) => closePhone())).finally(() => browser.close());

  return { bench: { scratch, exported, phone }, close };
}

export type Phone = Awaited<ReturnType<Bench['phone']>>;
