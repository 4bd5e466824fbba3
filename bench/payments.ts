/** How payments are taken, listed and deleted on a cheap phone with 5,000 outlets and 500 payments. */
import type { Page } from '@playwright/test';

import type { Row } from './row.ts';
import { LONGEST_SAVING, Steps } from './slow-phone.ts';

const ROUNDS = 5;
const saving = 'saving one';
const deleting = 'deleting one';

export async function measurePayments(page: Page): Promise<Row[]> {
  const steps = new Steps(page);
  const button = (name: string) =>
    page.getByRole('button', { name: new RegExp(`^${name}$`, 'i') }).first();
  await button('payment.*').click();
  await button('collect from outlet').click();
  for (let round = 0; round < ROUNDS; round++) {
    await button('customer.*').click();
    await page.locator('page-pos-outlet-list app-place-row').first().click();
    await button('receiving').click();
    await button('5').click();
    await button('done').click();
    await button('confirm').click();
    const question = page.locator('app-payment-question');
    await steps.tap(saving, question.getByRole('button', { name: 'yes' }));
    await button('receipt').click();
    await button('close').click();
  }
  await page.reload();
  await button('upload data.*').click();
  for (let round = 0; round < ROUNDS; round++) {
    await steps.tap('opening them', button('collected payment.*'));
    await button('options').click();
    await button('delete').click();
    await button('yes').click();
    await page.getByText('Are you sure').waitFor();
    await steps.tap(deleting, button('yes'));
    await button('return').click();
  }
  return steps.rows('500 payments', { [saving]: LONGEST_SAVING, [deleting]: LONGEST_SAVING });
}
