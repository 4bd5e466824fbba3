import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, test } from '@playwright/test';

test('the build for phones holds nothing of the pretended phone', () => {
  const folder = join(import.meta.dirname, '../dist/phone/browser');
  const scripts = readdirSync(folder).filter((name) => name.endsWith('.js'));
  expect(scripts.length).toBeGreaterThan(10);
  const traces = scripts.filter((name) =>
    readFileSync(join(folder, name), 'utf8').includes('velmoraWorld'),
  );
  expect(traces).toEqual([]);
});
