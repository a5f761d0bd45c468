import { defineConfig } from '@playwright/test';

import { launchOptions, phoneWindow } from './scripts/tools/chromium';

// Without an export a page is bundled when it is first opened, which takes its time.
const isExported = Boolean(process.env.WEB_EXPORT);

export default defineConfig({
  testDir: 'e2e',
  fullyParallel: true,
  forbidOnly: isExported,
  workers: isExported ? '50%' : 2,
  timeout: isExported ? 90_000 : 150_000,
  expect: { timeout: 15_000 },
  reporter: 'list',
  use: {
    ...phoneWindow,
    launchOptions: launchOptions(),
    actionTimeout: 15_000,
    screenshot: 'only-on-failure',
  },
});
