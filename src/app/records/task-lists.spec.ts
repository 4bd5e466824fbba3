/*
 * Checks the JSON lists that `taskLists` makes for the server, and the conversion of one order
 * line to another unit. The first two tests pass a record through `taskLists` and parse the texts
 * again; one record mixes filled and emptied sections, the other comes from `shopCloseRecord`. The
 * last test calls `inBaseUnitAtItemPrice` directly, with a line and a product list.
 */
import { expect, it } from 'vitest';

import { inBaseUnitAtItemPrice } from './base-unit';
import { shopCloseRecord } from './shop-close';
import { taskLists } from './task-lists';
import type { VisitSections } from './visit';
import type { OrderLine } from './visit-order';

/**
 * Parsing each text makes the comparison one of values, so the order of fields within an entry
 * does not matter here.
 */
const parsed = (lists: Record<string, string>) =>
  Object.fromEntries(Object.entries(lists).map(([name, text]) => [name, JSON.parse(text)]));

it('the server gets a list for each task, without what was taken out again', () => {
  const check = { brand_id: '3', material_id: '8' };
  const brand = { id: '3', code: 'B', image_brand: { index_0: { name: '1.jpg', path: '/' } } };
  const [mug, cup] = [
    { id: '40', qty: 1 },
    { id: '41', qty: 2 },
  ];
  const set = { id: '6', total_qty: 4 };
  // The empty objects are entries taken out again and must leave no trace. Sections that are
  // absent, such as `promotion`, must still give an empty list.
  const record = {
    stock: { pro_1: {}, pro_2: { id: '2', qty: '0', image_stock_name: '2.jpg' } },
    survey: { pro_1: { id: '1', buying_price: 5 } },
    order: { pro_1: { id: '1', qty: 3 }, pro_2: {} },
    posm: { brand_3: { ...brand, material: { material_8: check, material_9: {} } }, brand_4: {} },
    r_and_o: { _1: { id: '1', list_item: { _5: { id: '5', qty: '2' } } } },
    gratis_item: {
      _1: { pro_id: '1', pro_qty: 3, item: { id: '9', list: { _40: mug, _41: cup } } },
    },
    gratis_item_cross_sku: {
      _m6: {
        ...set,
        list_items: { _1: { id: '1' } },
        list_gratis: { id: '7', list: { _40: mug } },
      },
    },
  } as unknown as Partial<VisitSections>;
  // The added unit shows where `asSent` runs: on the order line, but not on the `survey` line.
  const lists = taskLists(record, (line) => ({ ...line, unit: 'Case' }));
  // The brand comes without its `material`, whose checks go to `task_audit` instead. `pro_id`
  // becomes `id`, and the single `list_gratis` of a set becomes a list of one.
  expect(parsed(lists)).toEqual({
    task_stock: [{ id: '2', qty: '0', image_stock_name: '2.jpg' }],
    task_sale: [{ id: '1', buying_price: 5 }],
    task_order: [{ id: '1', qty: 3, unit: 'Case' }],
    task_promotion: [],
    task_brand: [brand],
    task_audit: [check],
    task_feedback: [],
    task_r_and_o: [{ id: '1', list_item: [{ id: '5', qty: '2' }] }],
    task_consignment: [],
    task_consignment_sale: [],
    task_consignment_return: [],
    task_gratis: [{ id: '1', gratis_items: [mug, cup] }],
    task_gratis_cross_sku: [
      { ...set, list_items: [{ id: '1' }], list_gratis: [{ id: '7', list: [mug] }] },
    ],
  });
});

it('the report of a closed shop has its answer and nothing else', () => {
  const answer = { note: 'Renovation', image_name: '1.jpg', image_path: '/' };
  const voice = { path_voice: '', file_name_voice: '', duration_voice: '' } as const;
  const place = { pk_i_id: '7', s_name: 'Café Sok' };
  const visit = { outlet_id: '7', task_id: '', lat: 1, long: 2, place, isReview: false } as const;
  const times = { check_in_id: '', started: '', finished: '' };
  const record = shopCloseRecord({ ...visit, ...times, answer: { ...answer, ...voice } });
  const { task_feedback, ...others } = parsed(taskLists(record as Partial<VisitSections>));
  expect(task_feedback).toMatchObject([{ status: 3, note: 'Renovation' }]);
  // Flattening joins the other lists, so one entry in any of them fails the test.
  expect(Object.values(others).flat()).toEqual([]);
});

// With 12 items to a case, 24 single items become 24 / 12 = 2. With "0" the quantity and price
// stay as they were, yet the unit still changes. The last row expects no price, so none is checked
// there.
it.each<[string, is_EA: number, product: object, sent: object]>([
  ['of its items', 1, { EA_Calculate: '12' }, { qty: 2, price: 6, unit: 'Case' }],
  [
    'at the price that an item has of its own',
    1,
    { EA_Calculate: '12', price_item_unit: '0.55' },
    { qty: 2, price: 0.55, unit: 'Case' },
  ],
  [
    'which has no number of items and no price',
    1,
    { EA_Calculate: '0', price_item_unit: '0.00' },
    { qty: 24, price: '0.5', unit: 'Case' },
  ],
  [
    'of cases already',
    0,
    { EA_Calculate: '12', price_item_unit: '0.55' },
    { qty: 24, unit: 'Can' },
  ],
])('a line of 24 single items is sent in the unit %s', (_, is_EA, product, sent) => {
  const line = { id: '1', qty: 24, price: '0.5', unit: 'Can', is_EA } as OrderLine;
  const names = { id: '1', code: 'C', name: 'Cola', unit: 'Case', price: '6' };
  const products = { pro_1: { ...names, ...product } };
  expect(inBaseUnitAtItemPrice(line, products)).toMatchObject(sent);
  // Without its product the very same object comes back, not a copy.
  expect(inBaseUnitAtItemPrice(line, {})).toBe(line);
});
