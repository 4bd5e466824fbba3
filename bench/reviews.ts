/**
 * How a superior reviews outlets on a cheap phone that has 200 of them, each with a visit of 60 lines, and how he
 * looks for others.
 */
import type { CDPSession, Page } from '@playwright/test';

import { emptyMemory } from '../demo-merchant/call.ts';
import { EMPLOYEES } from '../demo-merchant/employees.ts';
import { keyedBy } from '../demo-merchant/keyed.ts';
import { buildMerchant } from '../demo-merchant/merchant.ts';
import { outletsToReview as outletsAround } from '../demo-merchant/outlets-to-review.ts';
import { RequestFields } from '../demo-merchant/request-fields.ts';
import { droppedFrames } from './dropped-frames.ts';
import { MOST_DROPPED } from './outlets.ts';
import type { Row } from './row.ts';
import { LONGEST_SAVING, Steps } from './slow-phone.ts';

const ROUNDS = 5;
const OUTLETS = 200;
const LINES = 60;
const position = { latitude: 11.5564, longitude: 104.9282 };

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
  const home = page.locator('page-welcome-work-review');
  const outlet = page.locator('page-show-map-work-review app-place-row').first();
  const slides = page.locator('app-review-slide');
  await button('work review.*').click();
  for (let round = 0; round < ROUNDS; round++) {
    await steps.tap('opening the list', home.getByRole('button', { name: 'outlet list' }));
    await steps.tap('opening a card', outlet.getByRole('button').first());
    await steps.tap('opening the form', button('check in'));
    for (const kind of [0, 1]) {
      await slides.nth(kind).getByRole('button', { name: 'no answer' }).click();
    }
    await steps.tap('saving', button('save'));
    await button('ok').click();
    await button('return').click();
  }
  await button('outlet list').click();
  return [
    ...steps.rows(`${OUTLETS} outlets to review`, { saving: LONGEST_SAVING }),
    {
      name: '300 found outlets: dragging the map drops',
      value: await droppedWhileDragging(page),
      unit: '% of the frames',
      limit: MOST_DROPPED,
    },
  ];
}

async function droppedWhileDragging(page: Page): Promise<number> {
  const tap = (name: string) => page.getByRole('button', { name, exact: true }).last().click();
  await page.evaluate((position) => {
    globalThis.velmoraWorld = { ...globalThis.velmoraWorld, position };
  }, position);
  await page.route('**/*api_getdata_outlet_by_lat_lng*', (route) =>
    route.fulfill({ json: { success: true, ...foundOutlets() } }),
  );
  for (const name of ['Menu', 're-download', 'yes', 'review Here', 'done']) await tap(name);
  await page.locator('app-point-map .leaflet-interactive').first().waitFor();
  return droppedFrames(page, dragToAndFro);
}

/** All lie close to each other. */
function foundOutlets() {
  return outletsAround({
    merchant: buildMerchant({ size: 'big' }),
    memory: emptyMemory(),
    employee: EMPLOYEES.find(({ username }) => username === 'sup')!,
    now: new Date(),
    fields: new RequestFields(
      new URLSearchParams({ lat: `${position.latitude}`, lng: `${position.longitude}` }),
    ),
  });
}

async function dragToAndFro(cdp: CDPSession): Promise<void> {
  for (let turn = 0; turn < 8; turn++) {
    await cdp.send('Input.synthesizeScrollGesture', {
      x: 180,
      y: 350,
      yDistance: turn % 2 ? 250 : -250,
      speed: 500,
      gestureSourceType: 'touch',
    });
  }
}
