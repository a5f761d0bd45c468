import { defineConfig } from '@playwright/test';

import { launchOptions, phoneWindow } from './scripts/tools/chromium';

// Without an export a page is bundled when it is first opened, which takes its time.
const isExported = Boolean(process.env.WEB_EXPORT);

const browser = launchOptions();

const UNWANTED = [
  // Chromium draws these two pages of its own for each journey's window, which costs as much as the app's start.
  'WebUIOmniboxPopup',
  'WebUIOmniboxAimPopup',
  // This list takes the place of Playwright's, so it repeats those that bear on a journey.
  'AvoidUnnecessaryBeforeUnloadCheckSync',
  'DestroyProfileOnBrowserClose',
  'HttpsUpgrades',
  'MediaRouter',
  'NetworkTimeServiceQuerying',
  'OptimizationHints',
  'PaintHolding',
  'PreconnectToSearch',
  'ThirdPartyStoragePartitioning',
];

export default defineConfig({
  testDir: 'e2e',
  globalSetup: './testing/midday.ts',
  fullyParallel: true,
  forbidOnly: isExported,
  // A journey mostly waits, but the unit tests and the phone runs go on beside it.
  workers: isExported ? '75%' : 2,
  timeout: isExported ? 180_000 : 240_000,
  expect: { timeout: 30_000 },
  reporter: 'list',
  use: {
    ...phoneWindow,
    launchOptions: { ...browser, args: [...browser.args, `--disable-features=${UNWANTED.join()}`] },
    actionTimeout: 30_000,
    screenshot: 'only-on-failure',
  },
});
