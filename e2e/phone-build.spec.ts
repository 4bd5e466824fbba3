import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, test } from '@playwright/test';

import config from '../capacitor.config.ts';

test('the build for phones holds the licences, and nothing of the pretended phone', () => {
  const folder = join(import.meta.dirname, '..', config.webDir!);
  const files = readdirSync(folder);
  expect(files).toEqual(expect.arrayContaining(['NOTICE', '3rdpartylicenses.txt']));
  const scripts = files.filter((name) => name.endsWith('.js'));
  expect(scripts.length).toBeGreaterThan(10);
  const traces = scripts.filter((name) =>
    readFileSync(join(folder, name), 'utf8').includes('velmoraWorld'),
  );
  expect(traces).toEqual([]);
});
