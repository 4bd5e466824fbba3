/** How deliveries feel on a cheap phone with 300 outlets that wait for two orders of 20 lines each. */
import type { Page } from '@playwright/test';

import { emptyMemory } from '../demo-merchant/call.ts';
import { EMPLOYEES } from '../demo-merchant/employees.ts';
import { keyedBy } from '../demo-merchant/keyed.ts';
import { buildMerchant } from '../demo-merchant/merchant.ts';
import { outletDeliveries } from '../demo-merchant/outlet-deliveries.ts';
import { RequestFields } from '../demo-merchant/request-fields.ts';
import type { Row } from './row.ts';
import { LONGEST_SAVING, Steps } from './slow-phone.ts';

const ROUNDS = 5;
const saving = 'saving one';

type WaitingOutlet = ReturnType<typeof outletDeliveries>['data'][string];

/** What a store holds of the orders to deliver. The first order of each outlet is delivered, and waits to be sent. */
export function savedDeliveries() {
  const { data, ...people } = outletDeliveries({
    merchant: buildMerchant({ size: 'big' }),
    memory: emptyMemory(),
    employee: EMPLOYEES.find(({ delivers }) => delivers)!,
    now: new Date(),
    fields: new RequestFields(new URLSearchParams()),
  });
  for (const { list_invoices } of Object.values(data)) {
    // Nobody is there to scan one.
    for (const order of list_invoices) order.order_code = '';
  }
  return {
    dataDelivery: { invoice: data, ...people },
    dataCheckTaskDelivery: keyedBy(
      Object.values(data).map(delivery),
      ({ idCheckTask }) => `task_${idCheckTask}`,
    ),
  };
}

function delivery({ list_invoices, ...outlet_info }: WaitingOutlet, index: number) {
  const order = list_invoices[0]!;
  const lines = Object.values(order.list_items).map(({ list_gratis, ...line }) => ({
    ...line,
    // Most members of a line have a text of their own.
    texts: Object.fromEntries(Object.entries(line).map(([name, text]) => [`format_${name}`, text])),
    list_gratis: Object.values(list_gratis),
  }));
  return {
    ...{ uploaded: 0, is_has_edit: 0, description: '', image: {}, objectImageShopSign: {} },
    ...{ inv_id: order.id, task_id: order.task_id, outlet_id: order.outlet_id },
    order_code: order.order_code,
    datetime: '16-03-2026 09:21:40',
    list_items: keyedBy(
      lines.map(({ id, code, name, unit, qty }) => ({ id, code, name, unit, qty, is_EA: 0 })),
      ({ id }) => `_${id}`,
    ),
    ...{ list_gratis: {}, list_redemption: {}, list_gratis_cross_sku: {} },
    outlet_info,
    invoice_info: { ...order, list_items: lines },
    delivery_status: 'Fully',
    idCheckTask: 1_700_000_000_000 + index,
  };
}

export async function measureDeliveries(page: Page): Promise<Row[]> {
  const steps = new Steps(page);
  const button = (name: string) =>
    page.getByRole('button', { name: new RegExp(`^${name}$`, 'i') }).last();
  await button('delivery.*').click();
  // The home has a list of outlets, too.
  await button('saved task.*').waitFor();
  for (let round = 0; round < ROUNDS; round++) {
    await steps.tap('opening the list', button('outlet list'));
    const outlet = page.locator('app-delivery-row').nth(round).getByRole('button').first();
    await steps.tap("opening an outlet's orders", outlet);
    // The first one is delivered.
    await page
      .getByRole('button', { name: 'P.O N°' })
      .nth(1)
      .click({ position: { x: 9, y: 9 } });
    await button('deliver').click();
    await button('fully').click();
    await steps.tap(saving, button('save'));
    await page.locator('page-modalsavedeliver').waitFor({ state: 'hidden' });
    await button('return').click();
    await button('return').click();
    await steps.tap('opening the saved ones', button('saved task.*'));
    await page.locator('app-saved-record-row').first().waitFor();
    await button('return').click();
  }
  await button('outlet list').click();
  // Its second order is still to be delivered.
  await page.locator('app-delivery-row').nth(ROUNDS).getByRole('button').first().click();
  await page.locator('app-order-card button').nth(1).click();
  for (const name of ['deliver', 'parital']) await button(name).click();
  const sheet = page.locator('page-modaldeliver');
  for (let round = 0; round < ROUNDS; round++) {
    await sheet.locator('app-record-section button').first().click();
    for (const key of ['C', '1']) await button(key).click();
    await steps.tap('done on the keypad', button('done'));
    await page.locator('page-modalcheckqty').waitFor({ state: 'detached' });
  }
  return steps.rows('300 deliveries', { [saving]: LONGEST_SAVING });
}
