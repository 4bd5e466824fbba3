import type { Browser } from '@playwright/test';

import { keyedBy } from '../demo-merchant/keyed.ts';
import { buildMerchant } from '../demo-merchant/merchant.ts';
import type { Outlet } from '../demo-merchant/outlets.ts';
import type { Product } from '../demo-merchant/products.ts';
import { passwordOf, signIn } from '../e2e/sign-in.ts';
import { startApp } from '../e2e/world.ts';
import { savedDeliveries } from './deliveries.ts';

const VISITS = 200;
const LINES_OF_A_VISIT = 20;
const PAYMENTS = 500;
const DAYS = 200;
const DEPOTS = 1000;

/** What lies in the store of an employee who works for the big merchant and has been offline for days. */
export async function storeOfBigPhone(
  browser: Browser,
  username: string,
): Promise<Record<string, unknown>> {
  const { outlets, products } = buildMerchant({ size: 'big' });
  const context = await browser.newContext();
  const { page, stored } = await startApp(context, { merchant: { size: 'big' } });
  await signIn(page, username);
  await page.getByRole('button', { name: 'Menu' }).waitFor();
  const set = (await stored('data_get_from_server')) as { data_login: { password: string } };
  // The app keeps it elsewhere.
  set.data_login.password = passwordOf(username);
  await context.close();
  const visited = outlets.slice(0, VISITS);
  return {
    data_get_from_server: {
      ...set,
      data_outlet: keyedBy(outlets, ({ pk_i_id }) => `outlet_${pk_i_id}`),
      data_branch: depots(),
    },
    dataCheckTask: keyedBy(
      visited.map((outlet, index) =>
        visit(outlet, products.slice(index, index + LINES_OF_A_VISIT)),
      ),
      ({ taskCheckID }) => `task_${taskCheckID}`,
    ),
    dataReceivedPayment: keyedBy(
      outlets
        .filter(({ invoice_list }) => Object.keys(invoice_list).length)
        .slice(0, PAYMENTS)
        .map(payment),
      ({ id }) => `_${id}`,
    ),
    dataSummary: keyedBy(
      Array.from({ length: DAYS }, (_, day) => summary(day, products.slice(0, 100))),
      ({ key }) => `_${key}`,
    ),
    ...savedDeliveries(),
  };
}

/** As many as a form can offer for one of its fields. */
function depots() {
  const ids = Array.from({ length: DEPOTS }, (_, index) => String(index + 1));
  return keyedBy(
    ids.map((id) => ({ id, code: `D${id}`, name: `Depot ${id}` })),
    ({ id }) => `_${id}`,
  );
}

/** Money for the first open invoice of an outlet. */
function payment(outlet_info: Outlet, index: number) {
  const [invoice] = Object.values(outlet_info.invoice_list);
  return {
    // No saved delivery has it: the payment would have to wait for that.
    id: 1_600_000_000_000 + index,
    uploaded: 0,
    dateTime: '16-03-2026 09:21:40',
    outlet_info,
    amount_receive: 12.5,
    amount_receive_f: '12.50',
    invoice_id: invoice?.id,
    invoice_code: invoice?.inv_code,
    payment_method: { _1: { id: '1', name: 'Cash', amount: '12.50', amount_f: '12.50' } },
  };
}

/** What was sold on one of the last days. */
function summary(day: number, products: readonly Product[]) {
  const totals = { total_sale: 12, total_order: 3, list_gratis: {}, list_r_and_o: {} };
  return {
    key: 10_000_000 + day,
    date: { day: '05', month: 'Mar', year: 2026 },
    sku: keyedBy(
      products.map(({ id, code, name, unit }) => ({
        sku_info: { id, code, name, unit },
        ...totals,
      })),
      ({ sku_info }) => `_${sku_info.id}`,
    ),
  };
}

function visit(outlet: Outlet, products: readonly Product[]) {
  const { history: _, invoice_list: __, ...outlet_info } = outlet;
  const lines = (prefix: string, more: object) =>
    keyedBy(
      products.map(({ id, code, name, unit }) => ({ id, code, name, unit, ...more })),
      ({ id }) => prefix + id,
    );
  return {
    taskCheckID: `17${outlet.pk_i_id}000000`,
    uploaded: 0,
    is_shop_close: 2,
    id_outlet: outlet.pk_i_id,
    dateTime_start_task: '16-03-2026 09:05:12 AM',
    dateTime_finish_task: '16-03-2026 09:21:40 AM',
    outlet_name: outlet.s_name,
    stock: lines('pro_', { qty: '12', level: '2' }),
    survey: lines('pro_', { price: '12.50', visible: '1' }),
    order: lines('pro_', {
      qty: 3,
      price: '12.50',
      amount: '37.50',
      vat_percent: '10',
      discount_info: {},
      list_gratis: {},
    }),
    promotion: lines('pro_', { is_check: 1 }),
    r_and_o: {},
    outlet_info,
    objectImageShopSign: { fileName: 'sign.jpg', path: 'data/photos/' },
  };
}
