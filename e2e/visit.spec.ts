import { expect, type Page, test } from '@playwright/test';

import { doubleTap, tapInHaste, tapUnseen } from './double-tap.ts';
import { tap } from './tap.ts';
import { startApp } from './world.ts';

const outlet = (id: string, s_name: string) => ({
  pk_i_id: id,
  s_name,
  type: '0',
  coord_lat: '11.56',
  coord_lng: '104.93',
});
const outlets = {
  success: true,
  data_outlet: { outlet_1: outlet('1', 'First shop'), outlet_2: outlet('2', 'Next shop') },
};

interface Task {
  order: Record<string, { code: string; qty: number }>;
}

/** What the review has got. */
function reviewed(page: Page): Promise<Task> {
  return page.evaluate(() => {
    const dialog = document.querySelector('#VisitReviewDialog');
    return (dialog as unknown as { componentProps: { task: Task } }).componentProps.task;
  });
}

test('an order is taken without a connection, from the check-in to the review', async ({
  context,
}) => {
  const { page, change } = await startApp(context, {
    signedIn: 'rep',
    position: { latitude: 11.55, longitude: 104.92 },
    answers: { outlet_offline: outlets },
  });
  const row = (name: string) => page.locator('app-product-row', { hasText: name });
  const checkIn = async (name: string) => {
    await page.getByRole('button', { name }).click();
    await tap(page, 'check in');
  };
  await tap(page, 'outlet list', 'download', 'proceed');
  await expect(page.getByRole('button', { name: 'First shop' })).toBeVisible();
  await change({ connection: 'none' });
  await checkIn('First shop');

  await tap(page, 'sale/orders');
  // Without an answer the question stays.
  await tap(page, 'ok');
  await page.getByRole('radio', { name: 'orders' }).click();
  await tap(page, 'ok');
  const key = (name: string) => page.locator('app-number-keypad').getByRole('button', { name });
  const add = async (name: string, quantity: number) => {
    // Opening the row in haste orders nothing.
    await doubleTap(row(name).getByRole('button', { name: 'Options' }));
    await doubleTap(row(name).getByRole('button', { name: '+' }), quantity);
  };
  // The next product stays under the finger.
  await row('BEE0003').getByRole('button', { name: 'Options' }).waitFor();
  const place = await row('BEE0003').boundingBox();
  await add('BEE0002', 3);
  expect(await row('BEE0003').boundingBox()).toEqual(place);
  // The opened row is closed where it has no buttons.
  await tap(page, 'stock');
  await expect(row('BEE0002').getByText('BEE0002')).toBeInViewport();
  // What was called off is not stored by a hasty tap beside the first.
  await row('BEE0002').getByRole('button').click();
  const product = page.locator('#SkuCheckDialog');
  await key('3').click();
  await tapInHaste(['close', 'done'].map((name) => product.getByRole('button', { name })));
  await product.waitFor({ state: 'detached' });
  await expect(row('BEE0002').locator('app-quantity-figure')).toBeHidden();
  await tap(page, 'orders');
  // What was searched for stays in its place when its quantity ends the search.
  await tap(page, 'search');
  await page.getByRole('searchbox').fill('HOM0120');
  await expect(row('BEE0002')).toBeHidden();
  await add('HOM0120', 4);
  await page.getByRole('searchbox').fill('SOF0020');
  await row('SOF0020').getByRole('button').first().click();
  await tapInHaste([key('1'), key('2')]);
  await tap(page, 'done');
  await expect(page.getByRole('searchbox')).toHaveValue('');
  await expect(row('SOF0020')).toBeInViewport();
  await expect(row('SOF0020')).toContainText('12');

  // A tap on what lay there before saves nothing.
  const saving = tapUnseen(page, '#VisitReviewDialog button.main');
  await tap(page, 'proceed');
  await saving;
  const review = page.locator('#VisitReviewDialog');
  await review.waitFor();
  const task = await reviewed(page);
  expect(task).toMatchObject({
    id_outlet: '1',
    outlet_name: 'First shop',
    order_or_sale: 'ORDER',
    is_sale: 0,
    coord_lat: 11.55,
    place_lat: '11.56',
  });
  expect(Object.values(task.order).map(({ code, qty }) => [code, qty])).toEqual([
    ['BEE0002', 3],
    ['HOM0120', 4],
    ['SOF0020', 12],
  ]);

  await review.getByRole('button', { name: 'close' }).click();
  await expect(row('SOF0020')).toContainText('12');
  await tap(page, 'discard', 'yes');
  await checkIn('Next shop');
  await expect(page.getByRole('button', { name: 'sale/orders' })).toBeVisible();
  await expect(page.getByRole('button', { name: 'proceed' })).toBeHidden();
});
