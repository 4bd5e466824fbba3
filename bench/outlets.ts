/** How the outlet list feels on a cheap phone with 5,000 outlets. */
import type { Page } from '@playwright/test';

import { droppedFrames } from './dropped-frames.ts';
import type { Row } from './row.ts';
import { Steps } from './slow-phone.ts';

const ROUNDS = 5;
/** One frame in twenty. */
export const MOST_DROPPED = 5;

/** Measured without a limit. */
const map = 'opening the map';

export async function measureOutlets(page: Page): Promise<Row[]> {
  const steps = new Steps(page);
  const row = page.locator('app-outlet-row').first();
  const search = page.getByRole('searchbox');
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  for (let round = 0; round < ROUNDS; round++) {
    await page.reload();
    await button('Menu').waitFor();
    await page.waitForTimeout(3000);
    await steps.tap('the first opening after a start', button('outlet list'));
    await row.waitFor();
    await button('return').click();
    await steps.tap('opening the list', button('outlet list'));
    await row.waitFor();
    await button('search').click();
    await search.focus();
    await steps.take('typing one letter in the search', () => page.keyboard.press('s'));
    await search.fill('');
    await page.waitForTimeout(500);
    await steps.tap('sorting by distance', button('GPS'));
    await steps.tap(map, button('Map'));
  }
  await button('List').click();
  const dropped = await droppedFrames(page);
  return [
    ...steps.rows('5,000 outlets', { [map]: undefined }),
    {
      name: '5,000 outlets: scrolling drops',
      value: dropped,
      unit: '% of the frames',
      limit: MOST_DROPPED,
    },
  ];
}
