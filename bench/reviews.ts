/** How a superior reviews outlets on a cheap phone that has 200 of them, each with a visit of 60 lines. */
import type { Page } from '@playwright/test';

import { keyedBy } from '../demo-merchant/keyed.ts';
import { buildMerchant } from '../demo-merchant/merchant.ts';
import type { Row } from './row.ts';
import { Steps } from './slow-phone.ts';

const ROUNDS = 5;
const OUTLETS = 200;
const LINES = 60;
/** In ms. */
const LONGEST_SAVING = 50;

/** What a superior's store holds of the outlets that he has chosen. */
export function outletsToReview() {
  const { outlets, products } = buildMerchant({ size: 'big' });
  const bundles = outlets
    .slice(0, OUTLETS)
    .map(({ history: _, invoice_list: __, ...outlet }, at) => {
      const lines = products.slice(at, at + LINES).map(({ name, code, unit }) => ({
        ...{ name, code, unit },
        ...{ stock: '12', order: '3', stock_status_name: 'OSA' },
      }));
      return {
        task_info: { task_id: `8${outlet.pk_i_id}` },
        list_stock: lines.slice(LINES / 3),
        list_order: lines.slice(0, LINES / 3),
        outletInfo: { ...outlet, emp_id: '401' },
      };
    });
  return {
    OutletListToCheckWorkReview: keyedBy(bundles, ({ outletInfo }) => `_${outletInfo.pk_i_id}`),
  };
}

export async function measureReviews(page: Page): Promise<Row[]> {
  const steps = new Steps(page);
  const button = (name: string) =>
    page.getByRole('button', { name: new RegExp(`^${name}$`, 'i') }).last();
  const outlet = page.locator('page-show-map-work-review app-place-row').first();
  const slides = page.locator('app-review-slide');
  await button('work review.*').click();
  for (let round = 0; round < ROUNDS; round++) {
    await steps.tap('opening the list', button('outlet list'));
    await steps.tap('opening a card', outlet.getByRole('button').first());
    await steps.tap('opening the form', button('check in'));
    for (const kind of [0, 1]) {
      await slides.nth(kind).getByRole('button', { name: 'no answer' }).click();
    }
    await steps.tap('saving', button('save'));
    await button('ok').click();
    await button('return').click();
  }
  return steps.rows(`${OUTLETS} outlets to review`, { saving: LONGEST_SAVING });
}
