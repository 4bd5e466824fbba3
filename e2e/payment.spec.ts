import { expect, type Locator, test } from '@playwright/test';

import { openScreen } from './open-screen.ts';
import { button } from './tap.ts';
import { startApp } from './world.ts';

/** The second tap of a finger in a hurry meets whatever lies there by then. */
async function twice(button: Locator): Promise<void> {
  const page = button.page();
  await button.click({ trial: true });
  const { x, y, width, height } = (await button.boundingBox())!;
  for (const wait of [250, 0]) {
    await page.mouse.click(x + width / 2, y + height / 2);
    await page.waitForTimeout(wait);
  }
}

test('only what was keyed and confirmed is paid, however quick the taps are', async ({
  context,
}) => {
  const settings = { isPmEm: '0', is_auto_place_order: '1', is_has_ba: '0' };
  const { page, stored } = await startApp(context, { signedIn: 'rep', merchant: { settings } });
  await button(page, 'outlet list').click();
  await button(page, 'download').waitFor();
  const outlet = { pk_i_id: '1', s_name: 'Sok shop' };
  const visit = { outlet_id: '1', task_id: '', lat: '', long: '', info: outlet };
  await openScreen(page, 'VisitScreen', { ...visit, objectImageShopSign: {} });
  await button(page, 'sale').click();
  await page.getByRole('button', { name: /^BEE0002/ }).click();
  await button(page, '9').click();
  await button(page, 'done').click();
  await button(page, 'proceed').click();

  const review = page.locator('#VisitReviewDialog');
  const panel = review.locator('app-payment-panel');
  const received = review.getByText('Amount Received');
  await button(page, 'payment').click();
  await twice(button(page, 'Confirm'));
  await twice(button(page, 'yes'));
  await button(page, 'ok').click();
  await expect(received).toBeVisible();
  await button(page, 'payment').click();
  await twice(panel.getByRole('button', { name: 'close' }));
  await expect(received).toBeHidden();

  await button(page, 'payment').click();
  const cash = panel.getByRole('button', { name: 'Cash' });
  const due = (await cash.textContent())!;
  await twice(cash);
  await twice(button(page, 'done'));
  await expect(cash).toHaveText(due);
  await cash.click();
  for (const key of 'C20') await button(page, key).click();
  await button(page, 'done').click();
  await panel.getByRole('button', { name: 'method' }).click();
  await page.getByRole('radio', { name: 'Bank' }).click();
  await button(page, 'apply').click();
  await button(page, 'Receiving').click();
  for (const key of 'C5') await button(page, key).click();
  await button(page, 'done').click();
  await button(page, 'Confirm').click();
  await button(page, 'yes').click();
  await button(page, 'ok').click();
  await button(page, 'Save').click();
  await expect(review).toBeHidden();
  const [payment] = Object.values((await stored('dataReceivedPayment')) as object);
  expect(payment).toMatchObject({
    amount_receive: 25,
    payment_method: { _1: { amount: '20' }, _2: { amount: '5' } },
  });
});
