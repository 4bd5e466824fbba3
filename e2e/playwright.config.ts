import { defineConfig } from '@playwright/test';

import { findChromium } from '../tools/chromium.ts';

export default defineConfig({
  testDir: '.',
  outputDir: '../test-results',
  fullyParallel: true,
  // Room for a machine that is busy with other work.
  timeout: 60_000,
  expect: { timeout: 20_000 },
  // A test that passes only the second time is named as flaky at the end: its cause is still to be found.
  retries: process.env['CI'] ? 1 : 0,
  use: {
    viewport: { width: 360, height: 740 },
    launchOptions: { executablePath: findChromium() },
  },
});
