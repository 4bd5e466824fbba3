/** How the correction of an outlet feels on a cheap phone with 5,000 outlets and 1,000 depots. */
import type { Page } from '@playwright/test';

import type { Row } from './row.ts';
import { LONGEST_SAVING, Steps } from './slow-phone.ts';

const ROUNDS = 5;
const saving = 'saving it';

export async function measureOutletForm(page: Page): Promise<Row[]> {
  const steps = new Steps(page);
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  const form = page.locator('page-myoutletupdate');
  const picker = page.locator('page-modal-select-option');
  await button('outlet list').click();
  for (let round = 0; round < ROUNDS; round++) {
    await page.getByRole('button', { name: 'Options' }).first().click();
    await steps.tap('opening the form', button('Update'));
    await steps.tap('opening a picker', form.getByRole('button', { name: /^depo /i }));
    await picker.getByRole('searchbox').focus();
    await steps.take('typing one letter in its search', () => page.keyboard.press('9'));
    await picker.getByRole('listitem').first().getByRole('button').click();
    await picker.waitFor({ state: 'hidden' });
    await form.getByLabel('Contact Phone').fill('');
    await steps.take('typing one digit', () => page.keyboard.press('9'));
    await steps.tap(saving, form.getByRole('button', { name: 'Save' }));
    await steps.tap('returning to the list', button('ok'));
    await form.waitFor({ state: 'hidden' });
  }
  return steps.rows('correcting an outlet', { [saving]: LONGEST_SAVING });
}
