/** How a van sale feels on a cheap phone with 1,000 products and 500 sales that wait to be sent. */
import type { Page } from '@playwright/test';

import { keyedBy } from '../demo-merchant/keyed.ts';
import { buildMerchant } from '../demo-merchant/merchant.ts';
import type { Outlet } from '../demo-merchant/outlets.ts';
import type { Product } from '../demo-merchant/products.ts';
import { scan } from '../e2e/scan.ts';
import type { Row } from './row.ts';
import { Steps } from './slow-phone.ts';

const ROUNDS = 5;
const LINES = 50;
const SALES = 500;
const LINES_OF_A_SALE = 10;

/** What a van seller's store holds of the sales that wait. */
export function savedSales() {
  const { outlets, products } = buildMerchant({ size: 'big' });
  const sales = outlets
    .slice(0, SALES)
    .map((outlet, index) => sale(outlet, products.slice(index, index + LINES_OF_A_SALE)));
  return {
    dataCheckTask: keyedBy(sales, ({ taskCheckID }) => `task_${taskCheckID}`),
    dataSavedSale: keyedBy(sales, ({ taskCheckID }) => `_${taskCheckID}`),
  };
}

export async function measureVanSale(page: Page): Promise<Row[]> {
  const steps = new Steps(page);
  const button = (name: string) =>
    page.getByRole('button', { name: new RegExp(`^${name}$`, 'i') }).last();
  const customers = page.locator('page-pos-outlet-list');
  const customer = customers.locator('app-place-row');
  const products = page.locator('page-pos-sku-list');
  const product = products.locator('app-sale-product-row').first();
  const line = page.locator('app-sale-line-row').last();
  const search = page.getByRole('searchbox');

  const codes = Array.from({ length: LINES }, (_, i) => `BEE${String(i + 1).padStart(4, '0')}`);
  await button('POS').click();
  for (let round = 0; round < ROUNDS; round++) {
    await button('Select Customer').click();
    await customer.first().click();
    await customers.waitFor({ state: 'hidden' });
    await scan(page, codes);
    await page.getByText(codes.at(-1)!).waitFor();
    await steps.take('a scanned code', () => scan(page, codes.slice(-1)));
    await line.getByRole('button', { name: 'Options' }).click();
    await steps.tap('"+" on a line', line.getByRole('button', { name: '+' }));
    await steps.tap('"-" on a line', line.getByRole('button', { name: '-' }));
    await line.getByRole('button', { name: '+' }).click();
    await steps.rest();
    await line.getByRole('button', { name: 'Options' }).click();
    await steps.tap('opening a line', line.getByRole('button').first());
    await steps.tap('a key on its keypad', button('7'));
    await steps.tap('DONE', button('DONE'));
    await steps.tap('opening the products', button('Add SKU'));
    await product.getByRole('button', { name: 'Options' }).click();
    await steps.tap('"+" on a product', product.getByRole('button', { name: '+' }));
    await steps.tap('"-" on a product', product.getByRole('button', { name: '-' }));
    await products.getByRole('button', { name: 'search' }).click();
    await search.focus();
    await steps.take('typing one letter in their search', () => page.keyboard.press('s'));
    await search.blur();
    await steps.tap('returning to the sale', button('RETURN'));
    await page.locator('page-pos .customer').click();
    await steps.tap('another customer', customer.nth(1));
    await button('Proceed').click();
    await button('confirm').click();
    await steps.tap('saving it, until its receipt shows', button('yes'));
    await button('close').click();
  }
  return steps.rows(`a van sale with ${LINES} lines`);
}

function sale({ pk_i_id, s_name }: Outlet, products: readonly Product[]) {
  return {
    taskCheckID: Number(`17${pk_i_id}000000`),
    uploaded: 0,
    order_or_sale: 'POS',
    is_pos: 1,
    id_outlet: pk_i_id,
    outlet_name: s_name,
    dateTime_start_task: '16-03-2026 09:05:12 AM',
    dateTime_finish_task: '16-03-2026 09:06:40 AM',
    order: keyedBy(
      products.map((sku_info) => ({ id: sku_info.id, qty: 3, price: '12.50', sku_info })),
      ({ id }) => `pro_${id}`,
    ),
    gratis_item: {},
    gratis_item_cross_sku: {},
    outlet_info: { s_name },
    objectImagePOS: {},
    po_amount_info: { amount_due: 375, amount_receive: 375 },
    amount_receive: 375,
  };
}
