/** How a van seller chooses the customer on a cheap phone with 5,000 outlets. */
import type { Page } from '@playwright/test';

import type { Row } from './row.ts';
import { Steps } from './slow-phone.ts';

const ROUNDS = 5;

export async function measureCustomers(page: Page): Promise<Row[]> {
  const steps = new Steps(page);
  const picker = page.locator('page-pos-outlet-list');
  const row = picker.locator('app-place-row').first();
  await page.getByRole('button', { name: /^payment/i }).click();
  for (let round = 0; round < ROUNDS; round++) {
    await steps.tap('opening the list', page.getByRole('button', { name: /^customer/i }));
    await row.waitFor();
    await picker.getByRole('button', { name: 'search' }).click();
    await picker.getByRole('searchbox').focus();
    await steps.take('typing one letter in the search', () => page.keyboard.press('s'));
    await steps.tap('choosing one', row);
    await picker.waitFor({ state: 'hidden' });
  }
  return steps.rows('5,000 customers');
}
