/*
 * Checks the daily totals per product as visits are added, corrected and counted in single items.
 * Each case feeds the entry returned by one `summaryOfToday` call into the next, as the function
 * stores nothing itself.
 */
import { expect, it } from 'vitest';

import { summaryOfToday } from './daily-summary';
import type { VisitRecord } from './visit';

const mug = { id: '40', name: 'Mug', code: 'M', unit: 'Piece' };
const cola = { id: '12', name: 'Cola', code: 'C', unit: 'Case' };
/**
 * Carries a voice note's path and file name, which must not turn up in the summary.
 */
const damaged = { id: '3', name: 'Damaged', code: 'D', path_voice: '/', file_name_voice: '1.m4a' };

/** Sells or orders so many cases of Cola, with two mugs, and takes some Fanta back. */
function visit(order_or_sale: string, qty: number, returned = '1.5') {
  // The empty `pro_9` stands for a product without a line and must leave no trace in the totals.
  return {
    order_or_sale,
    order: { pro_9: {}, pro_12: { ...cola, qty, list_gratis: { _40: { ...mug, qty: '2' } } } },
    r_and_o: {
      _13: {
        id: '13',
        name: 'Fanta',
        code: 'F',
        unit: 'Case',
        list_item: { _3: { ...damaged, qty: returned } },
      },
    },
  } as unknown as VisitRecord;
}

/**
 * Free goods are expected without their unit, unlike the product's own `sku_info`.
 */
const info = ({ id, name, code }: typeof mug, total_qty: number) => ({ id, name, code, total_qty });

it('a day counts what was sold, ordered, given and taken back', () => {
  const now = new Date(2025, 2, 5);
  const [key, day] = summaryOfToday({}, { added: visit('SALE', 3) }, {}, now);
  expect(key).toBe('_05032025');
  const list_r_and_o = { _3: { id: '3', name: 'Damaged', code: 'D', total_qty: 1.5 } };
  const fanta = { id: '13', name: 'Fanta', code: 'F', unit: 'Case' };
  expect(day).toEqual({
    date: { day: '05', month: 'Mar', year: 2025 },
    sku: {
      _12: {
        sku_info: cola,
        total_sale: 3,
        total_order: 0,
        list_gratis: { _40: info(mug, 2) },
        list_r_and_o: {},
      },
      _13: { sku_info: fanta, total_sale: 0, total_order: 0, list_gratis: {}, list_r_and_o },
    },
  });

  // Every case starts from the same day with 3 sold. "POS" adds to the sales, while "SALE/ORDER"
  // adds to neither total, yet its two mugs still count: 2 + 2 = 4.
  const totals = (record: VisitRecord) =>
    summaryOfToday({ [key]: day }, { added: record }, {}, now)[1].sku['_12'];
  expect(totals(visit('ORDER', 4))).toMatchObject({ total_sale: 3, total_order: 4 });
  expect(totals(visit('POS', 4))).toMatchObject({ total_sale: 7, total_order: 0 });
  expect(totals(visit('SALE/ORDER', 4))).toMatchObject({
    total_sale: 3,
    list_gratis: { _40: info(mug, 4) },
  });
});

// What is removed goes off first: 0.3 - 0.3 + 0.1 is exactly 0.1, whereas adding first would leave
// 0.10000000000000003.
it('a correction replaces what its visit had counted, on the day of the correction', () => {
  const [first, before] = summaryOfToday(
    {},
    { added: visit('SALE', 0.3) },
    {},
    new Date(2025, 2, 15),
  );
  const summary = { [first]: before };
  const change = { removed: visit('SALE', 0.3), added: visit('SALE', 0.1) };
  const today = summaryOfToday(summary, change, {}, new Date(2025, 2, 15, 20))[1];
  // A number here, but the text "05" for a day below 10.
  expect(today.date.day).toBe(15);
  expect(today.sku['_12']).toMatchObject({ total_sale: 0.1, list_gratis: { _40: info(mug, 2) } });

  // On the next day there is nothing to take the old visit from, so the new entry falls to about
  // -0.2, and the mugs cancel out at 0. Only both days together give the true 0.1.
  const [next, later] = summaryOfToday(summary, change, {}, new Date(2025, 2, 16));
  expect(next).toBe('_16032025');
  expect(later.sku['_12']).toMatchObject({
    total_sale: expect.closeTo(-0.2),
    list_gratis: { _40: info(mug, 0) },
  });
  // The summary passed in must stay as it was.
  expect(summary[first]?.sku['_12']?.total_sale).toBe(0.3);
});

// With 12 to a pack, 24 cans are 2 cases and join the 2 already sold. Without a pack size they are
// added as they are, 2 + 24 = 26, and the unit shown is that of the line counted last.
it.each([
  ['count in packs', { EA_Calculate: '12' }, { total_sale: 4, sku_info: { unit: 'Case' } }],
  ['of a product without a pack size', {}, { total_sale: 26, sku_info: { unit: 'Can' } }],
])('single items %s', (_, product, expected) => {
  const products = { pro_12: { ...cola, price: '6', ...product } };
  const cans = visit('SALE', 24);
  Object.assign(cans.order['pro_12']!, { unit: 'Can', is_EA: 1 });
  const [key, cases] = summaryOfToday({}, { added: visit('SALE', 2) }, products);
  const day = summaryOfToday({ [key]: cases }, { added: cans }, products)[1];
  expect(day.sku['_12']).toMatchObject(expected);
});
