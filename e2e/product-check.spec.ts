import { type BrowserContext, expect, type Page, test } from '@playwright/test';

import { readAlert } from './read-alert.ts';
import { type Answer, type RunningApp, startApp, type World } from './world.ts';

const beer = /^BEE0002/;

/** A representative who takes orders has downloaded the outlets. */
async function start(
  context: BrowserContext,
  answers?: World['answers'],
  clock?: Date,
): Promise<RunningApp> {
  const app = await startApp(context, {
    clock,
    signedIn: 'rep',
    position: { latitude: 11.55, longitude: 104.92 },
    merchant: { settings: { isPmEm: '0', is_auto_place_order: '0' } },
    answers,
  });
  for (const name of ['outlet list', 'download', 'proceed']) {
    await app.page.getByRole('button', { name }).click();
  }
  return app;
}

/** Checks in at an outlet of the list. */
async function visit(page: Page, outlet: number): Promise<void> {
  await page.locator('app-outlet-row').nth(outlet).getByRole('button').first().click();
  await page.getByRole('button', { name: 'check in', exact: true }).click();
}

async function open(page: Page, tab: string, product = beer): Promise<void> {
  await page.getByRole('button', { name: tab, exact: true }).click();
  await page.getByRole('button', { name: product }).click();
}

const quantity = (page: Page) => page.locator('[app-number-cell]').last();

async function type(page: Page, ...keys: string[]): Promise<void> {
  for (const name of [...keys, 'done']) {
    await page.getByRole('button', { name, exact: true }).click();
  }
  await expect(quantity(page)).toBeHidden();
}

test('what a count says of the needed stock comes into the next order there, and into no other', async ({
  context,
}) => {
  let late: (answer: Answer) => void = () => undefined;
  const { page, sent } = await start(context, {
    api_get_safe_stock_level: ({ qty }) => {
      if (qty === '2') return { success: 1, qty: '14', qty_: '16' };
      return qty === '3' ? new Promise<Answer>((resolve) => (late = resolve)) : 500;
    },
  });
  await visit(page, 0);
  await open(page, 'stock');
  await type(page, '2');
  await open(page, 'orders');
  await expect(quantity(page)).toContainText('14');
  await type(page);
  await open(page, 'stock');
  await type(page, 'C', '3');
  expect(sent('api_get_safe_stock_level').map(({ qty }) => qty)).toEqual(['2', '3']);

  await page.getByRole('button', { name: 'discard' }).click();
  await page.getByRole('button', { name: 'yes' }).click();
  await visit(page, 1);
  await open(page, 'stock');
  await type(page, '5');
  const answered = page.waitForResponse((response) =>
    Boolean(response.request().postData()?.includes('safe_stock')),
  );
  late({ success: 1, qty: '99', qty_: '99' });
  await answered;
  await open(page, 'orders');
  await expect(quantity(page)).toHaveText(/^qty\s*Case$/);
});

test('a short scheme is in sight when the end of a long one beside it was', async ({ context }) => {
  const { page } = await start(context);
  await page.setViewportSize({ width: 360, height: 440 });
  await visit(page, 0);
  await open(page, 'orders');
  const history = page.getByRole('heading', { name: 'previous stock level/sale' });
  await history.waitFor();
  await page.locator('app-sku-slides').hover();
  await page.mouse.wheel(0, 5000);
  await expect(history).not.toBeInViewport();
  await page.mouse.wheel(5000, 0);
  await expect(history).toBeInViewport();
});

test('a history that does not come holds the order for a minute at most', async ({ context }) => {
  const history = 'api_download_previous_stock_sale';
  const { page, sent } = await start(context, { [history]: 'silence' }, new Date());
  await visit(page, 0);
  await open(page, 'orders');
  await page.getByRole('button', { name: 'download' }).click();
  await expect.poll(() => sent(history)).toHaveLength(1);
  await page.clock.fastForward(60_000);
  expect(await readAlert(page)).toEqual([
    'Sorry, unable to proceed. Please check your internet connection. (0).',
  ]);
  await type(page, '2');
});
