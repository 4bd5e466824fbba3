/*
 * Follows one order from its open goods to the rows that are shown, then from tapped places back
 * to the goods, and checks the rows again after a delivery. The order mixes open, delivered and
 * zero quantities, so that each way of leaving something out occurs.
 */
import { expect, it } from 'vitest';

import { checkedOrder } from '../records/checked-order';
import { nothingDelivered, withDelivered } from '../records/delivered-goods';
import { moneyTextOf } from '../records/money-text';
import { checkedSections, tappedGoods } from './checked-sections';

const goods = (id: number, qty: number, qty_out: number | '' = '') => ({
  ...{ id, code: `C${id}`, name: `Product ${id}` },
  ...{ qty, qty_in: qty, qty_out },
});
const order = {
  lines: [
    { line: { ...goods(1, 10), unit: 'Case' }, free: [goods(11, 2)] },
    { line: goods(2, 0, 0), free: [{ ...goods(11, 3), pro_id: 2 }, goods(12, 1, 1)] },
    { line: goods(3, 4, 4), free: [] },
  ],
  sets: [{ id: 's', products: [goods(1, 1)], free: [goods(13, 1, 1)] }],
  returns: [{ id: 1, code: 'C1', name: 'Product 1', lines: [goods(4, 6)] }],
};
const terms = {
  heads: ['Goods', 'Qty', 'Delivered', 'Balance'],
  sku: 'SKU',
  offer_scheme: 'Offer',
  offer_scheme_cross_sku: 'Offer of sets',
  r_o: 'R&O',
};

it('a delivery shows what is open of its order, and what is typed at a tapped place comes to its row', () => {
  const money = moneyTextOf({});
  const nothing = checkedOrder(order, nothingDelivered(), money);
  // Flattens each section to its name followed by one row for each line, caption and item, which
  // the indexes further down count on.
  const rows = (check = nothing) =>
    checkedSections(check, terms).map(({ name, lines }) => [
      name,
      ...lines.flatMap(({ titles, values, isTappable, parts = [] }) => [
        [titles[0]?.text, isTappable, ...values.map(({ text }) => text)],
        ...parts.map(({ text, values = [] }) => [text, ...values.map(({ text }) => text)]),
      ]),
    ]);
  // Product 2 is shown for its open free goods, with a blank quantity because 0 were ordered.
  // Product 3, product 12 and the whole section of sets have nothing open and are missing.
  expect(rows()).toEqual([
    [
      'order',
      ['Product 1', true, '10.00', '', ''],
      ['Offer:'],
      ['Product 11', '2.00', '', ''],
      ['Product 2', false, '', '', ''],
      ['Offer:'],
      ['Product 11', '3.00', '', ''],
    ],
    ['r_and_o', ['Product 1', undefined], ['R&O:'], ['Product 4', '6.00', '', '']],
  ]);

  // Without an item the line itself is meant; with one, the free or returned goods below it.
  const places = [
    tappedGoods(nothing, 'order', { line: '_1' }),
    tappedGoods(nothing, 'order', { line: '_2', item: '_11' }),
    tappedGoods(nothing, 'r_and_o', { line: '_1', item: '_4' }),
  ];
  const delivered = places.reduce(
    (goods, place) => withDelivered(goods, place!, '1.5'),
    nothingDelivered(),
  );
  const [lines, returns] = rows(checkedOrder(order, delivered, money));
  // Each place got 1.5, so 10 leaves 8.50, 3 leaves 1.50 and 6 leaves 4.50. Product 11 below the
  // first line stays blank.
  expect([lines?.[1], lines?.[3], lines?.[6], returns?.[3]]).toEqual([
    ['Product 1', true, '10.00', '1.50', '8.50'],
    ['Product 11', '2.00', '', ''],
    ['Product 11', '3.00', '1.50', '1.50'],
    ['Product 4', '6.00', '1.50', '4.50'],
  ]);
});
