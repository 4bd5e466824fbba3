import { expect, type Page, test } from '@playwright/test';

import { readAlert } from './read-alert.ts';
import { button } from './tap.ts';
import { startApp } from './world.ts';

const orders = (page: Page) =>
  page.locator('page-ListApprovePO').getByRole('button', { name: /INV#/ });

test('a purchase order leaves the list once it is decided, also one that could not be shown', async ({
  context,
}) => {
  const { page, sent, change } = await startApp(context, {
    signedIn: 'sup',
    answers: { api_getdata_list_po: 500 },
  });
  await expect(button(page, 'approve p\\.o .* 75')).toBeVisible();
  await button(page, 'approve.*').click();
  await expect(page.getByText('unable to load P.O')).toContainText('HttpErrorResponse.');
  await change({ answers: { api_getdata_list_po: undefined } });
  await button(page, 'retry').click();
  const first = (await orders(page).first().innerText()).match(/INV#\s*(\d+)/)![1]!;

  await orders(page).first().click();
  await expect(page.getByText(`PO${first}`)).toBeVisible();
  await change({ answers: { api_postdata_approve_po: 0 } });
  await button(page, 'approve').click();
  await readAlert(page, 'yes');
  const [title, text] = await readAlert(page, 'Dismiss');
  expect([title, text]).toEqual(['Approve', expect.stringContaining('HttpErrorResponse.')]);
  const refusal = { success: 0, message: 'The office has decided.' };
  await change({ answers: { api_postdata_approve_po: refusal } });
  await button(page, 'approve').click();
  await readAlert(page, 'yes');
  expect(await readAlert(page, 'Dismiss')).toEqual(['The office has decided.']);
  await button(page, 'reject').click();
  await readAlert(page, 'yes');
  await readAlert(page, 'no');
  expect(sent('api_postdata_reject_po')).toEqual([]);
  await button(page, 'close').click();
  await expect(orders(page).first()).toContainText(first);

  await change({ answers: { api_getdata_po_detail: 'silence' } });
  await orders(page).first().click();
  await button(page, 'reject').click();
  await readAlert(page, 'yes');
  await readAlert(page, 'yes');
  await button(page, 'ok').click();
  await expect(orders(page).first()).not.toContainText(first);
  expect(sent('api_postdata_reject_po')).toMatchObject([{ inv_id: first }]);
  await button(page, 'return').click();
  await expect(button(page, 'approve p\\.o .* 74')).toBeVisible();
});
