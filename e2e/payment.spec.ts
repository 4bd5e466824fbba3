import { expect, type Locator, test } from '@playwright/test';

import { openScreen } from './open-screen.ts';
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
  const button = (name: string) => page.getByRole('button', { name: new RegExp(`^${name}$`, 'i') });
  await button('outlet list').click();
  await button('download').waitFor();
  const outlet = { pk_i_id: '1', s_name: 'Sok shop' };
  const visit = { outlet_id: '1', task_id: '', lat: '', long: '', info: outlet };
  await openScreen(page, 'VisitScreen', { ...visit, objectImageShopSign: {} });
  await button('sale').click();
  await page.getByRole('button', { name: /^BEE0002/ }).click();
  await button('9').click();
  await button('done').click();
  await button('proceed').click();

  const review = page.locator('#VisitReviewDialog');
  const panel = review.locator('app-payment-panel');
  const received = review.getByText('Amount Received');
  await button('payment').click();
  await twice(button('Confirm'));
  await twice(button('yes'));
  await button('ok').click();
  await expect(received).toBeVisible();
  await button('payment').click();
  await twice(panel.getByRole('button', { name: 'close' }));
  await expect(received).toBeHidden();

  await button('payment').click();
  const cash = panel.getByRole('button', { name: 'Cash' });
  const due = (await cash.textContent())!;
  await twice(cash);
  await twice(button('done'));
  await expect(cash).toHaveText(due);
  await cash.click();
  for (const key of 'C20') await button(key).click();
  await button('done').click();
  await panel.getByRole('button', { name: 'method' }).click();
  await page.getByRole('radio', { name: 'Bank' }).click();
  await button('apply').click();
  await button('Receiving').click();
  for (const key of 'C5') await button(key).click();
  await button('done').click();
  await button('Confirm').click();
  await button('yes').click();
  await button('ok').click();
  await button('Save').click();
  await expect(review).toBeHidden();
  const [payment] = Object.values((await stored('dataReceivedPayment')) as object);
  expect(payment).toMatchObject({
    amount_receive: 25,
    payment_method: { _1: { amount: '20' }, _2: { amount: '5' } },
  });
});
