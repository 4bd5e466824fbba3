/** How a visit feels on a cheap phone with 1,000 products and a long order. */
import type { Page } from '@playwright/test';

import { droppedFrames } from './dropped-frames.ts';
import { MOST_DROPPED } from './outlets.ts';
import type { Row } from './row.ts';
import { Steps } from './slow-phone.ts';

/** So many that a garbage collection now and then does not decide. */
const OPENINGS = 9;
const ROUNDS = 5;
const LINES = 50;

export async function measureVisit(page: Page): Promise<Row[]> {
  const steps = new Steps(page);
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  const outlet = page.locator('app-outlet-row').first();
  const search = page.getByRole('searchbox');
  const product = page.locator('app-product-row').first();
  const plus = product.getByRole('button', { name: '+', exact: true });

  await page.reload();
  await button('outlet list').click();
  const open = async () => {
    await outlet.getByRole('button').first().click();
    await steps.tap('opening it', button('check in'));
    await product.waitFor();
  };
  for (let opening = ROUNDS; opening < OPENINGS; opening++) {
    await open();
    await button('discard').click();
    await button('yes').click();
  }
  for (let round = 0; round < ROUNDS; round++) {
    await open();
    await button('sale/orders').click();
    await page.getByRole('radio', { name: 'orders' }).click();
    await button('ok').click();
    await button('search').click();
    for (let line = 1; line <= LINES; line++) {
      await search.fill(`BEE${String(line).padStart(4, '0')}`);
      await product.getByRole('button', { name: 'Options' }).click();
      await plus.click();
    }
    await button('stock').click();
    await steps.tap('switching to the order', button('orders'));
    await product.getByRole('button', { name: 'Options' }).click();
    await steps.tap('"+" on a row', plus);
    await plus.click();
    await steps.rest();
    await button('search').click();
    await search.focus();
    await steps.take('typing one letter in the search', () => page.keyboard.press('s'));
    await steps.tap('opening a product', product.getByRole('button').first());
    await steps.tap('a key on its keypad', button('7'));
    await button('close').click();
    if (round === ROUNDS - 1) break;
    await button('discard').click();
    await button('yes').click();
  }
  return [
    ...steps.rows(`a visit with ${LINES} order lines`),
    {
      name: '1,000 products: scrolling drops',
      value: await droppedFrames(page),
      unit: '% of the frames',
      limit: MOST_DROPPED,
    },
  ];
}
