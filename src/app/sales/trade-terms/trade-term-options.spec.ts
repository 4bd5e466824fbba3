import { expect, it } from 'vitest';

import type { StoredDataSet } from '../../records/stored-data-set';
import { allowedTerms, load_domestic_trade } from './trade-term-options';

const settings = {
  allow_update_dt_during_sale: '1',
  allow_update_ct_during_order: '1',
  allow_update_ct_during_delivery: 1,
  allow_post_back_date_during_sale: '1',
  allow_post_back_date_during_order: '1',
};

it.each([
  ['a sale', { lbl_order: 'SALE', task_id: '' }, ['dt', 'date']],
  ['an order on a route plan', { lbl_order: 'ORDER', task_id: '9' }, ['ct']],
  ['a visit that may still become either', { lbl_order: 'SALE/ORDER', task_id: '' }, []],
  ['an edited purchase order', { lbl_order: 'ORDER', task_id: '', is_edit_po: 1 }, ['ct']],
] as const)('%s may change its %j', (_, visit, expected) => {
  const allowed = allowedTerms(settings, visit);
  expect([
    ...(allowed.allow_update_dt ? ['dt'] : []),
    ...(allowed.allow_update_ct ? ['ct'] : []),
    ...(allowed.allow_post_date_back ? ['date'] : []),
  ]).toEqual(expected);
});

it.each([
  [undefined, ['1', '2']],
  ['7', ['2']],
  ['8', []],
])('an employee of the store %j sells by the trades %j', (store_id, expected) => {
  const data = {
    employee_info: { store_id },
    domestic_trade: { _1: { id: '1' }, _2: { id: '2' } },
    store: { _7: { list_domestic_trade: [{ domestic_trade_id: '2' }] } },
  } as unknown as StoredDataSet;
  expect(load_domestic_trade(data).map(({ id }) => id)).toEqual(expected);
});
