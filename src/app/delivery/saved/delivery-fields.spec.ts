import { expect, it } from 'vitest';

import { initialAppState } from '../../core/state/app-state';
import type { DeliveryRecord } from '../../records/delivery';
import type { DepotDeliveryRecord } from '../../records/depot-delivery';
import type { LoginRecord } from '../../records/login-record';
import type { StoredDataSet } from '../../records/stored-data-set';
import type { EditedPurchaseOrder } from '../../records/visit';
import { depotDelivery, outletDeliveryFields } from './delivery-fields';

const app = initialAppState();
const user = { account: '10001', username: 'driver', password: 'p&w' } as LoginRecord;
const data_product = {
  pro_1: { id: '1', unit: 'Case', EA_Calculate: '12' },
  pro_2: { id: '2', unit: 'Box', EA_Calculate: '' },
} as unknown as StoredDataSet['data_product'];
const record = {
  idCheckTask: 7,
  uploaded: 0,
  order_code: 'ORD-5',
  datetime: '01-01-2027 09:00:00',
  inv_id: '51',
  task_id: '851',
  outlet_id: '3',
  is_has_edit: 0,
  list_items: {
    _1: { id: '1', code: 'A', name: 'Cola', unit: 'Can', qty: '24', is_EA: 1 },
    _2: { id: '2', code: 'B', name: 'Soap', unit: 'Bar', qty: 5, is_EA: 1 },
    _3: { id: '3', code: 'C', name: 'Milk', unit: 'Can', qty: '2.', is_EA: 0 },
  },
  list_gratis: { _1: { _9: { id: '9', qty: 2, unit: '', pro_id: '1' } }, _2: {} },
  list_redemption: { _1: { id: '1', code: 'A', name: 'Cola', list_redemption: { _4: { id: 4 } } } },
  list_gratis_cross_sku: {
    _6: { id: '6', list_sku: { _1: { id: '1' } }, list_gratis: { _8: { id: '8', qty: 1 } } },
  },
} as unknown as DeliveryRecord;
const fieldsOf = (members: object = {}, edit?: object) =>
  outletDeliveryFields(
    { ...record, ...members },
    user,
    { data_product },
    edit as EditedPurchaseOrder | undefined,
    app,
  );
const read = (text: unknown) => JSON.parse(String(text)) as unknown;

it('a delivery goes in the order in which the server reads it, and single items by the pack', () => {
  const fields = fieldsOf();
  expect(Object.keys(fields).join(' ')).toBe(
    'merchant username password order_code datetime invoice_id task_id outlet_id is_has_edit ' +
      'list_items list_gratis list_redemption list_gratis_cross_sku task_order task_r_and_o ' +
      'task_gratis task_gratis_cross_sku credit_term_id device_info version_app app_name',
  );
  expect(fields).toMatchObject({
    merchant: '10001',
    invoice_id: '51',
    datetime: '01-01-2027 09:00:00',
    is_has_edit: 0,
    task_order: '[]',
    task_gratis_cross_sku: '[]',
    credit_term_id: '',
  });
  expect(read(fields['list_items'])).toEqual([
    { id: '1', code: 'A', name: 'Cola', unit: 'Case', qty: 2, is_EA: 1 },
    // Nobody knows how many bars make a box.
    { id: '2', code: 'B', name: 'Soap', unit: 'Box', qty: 5, is_EA: 1 },
    { id: '3', code: 'C', name: 'Milk', unit: 'Can', qty: '2.', is_EA: 0 },
  ]);
  expect(read(fields['list_gratis'])).toEqual([[{ id: '9', qty: 2, unit: '', pro_id: '1' }], []]);
  expect(read(fields['list_redemption'])).toEqual([
    { id: '1', code: 'A', name: 'Cola', list_redemption: [{ id: 4 }] },
  ]);
  expect(read(fields['list_gratis_cross_sku'])).toEqual([
    { id: '6', list_sku: [{ id: '1' }], list_gratis: [{ id: '8', qty: 1 }] },
  ]);
});

it('an order that was edited before the delivery goes with it', () => {
  const fields = fieldsOf(
    { is_has_edit: 1 },
    {
      order: { pro_1: { id: '1', qty: '24', price: '0.5', unit: 'Can', is_EA: 1 }, pro_2: {} },
      r_and_o: { _1: { id: '1', list_item: { _4: { id: '4' } } } },
      gratis_item: { _1: { pro_id: '1', item: { list: { _9: { id: '9' } } } } },
      gratis_item_cross_sku: {
        _6: {
          id: '6',
          list_items: { _1: { id: '1' } },
          list_gratis: { id: '6', list: { _8: {} } },
        },
      },
      po_amount_info: { credit_term_fee: { id: '3' } },
    },
  );
  expect(fields['credit_term_id']).toBe('3');
  expect(read(fields['task_order'])).toEqual([
    { id: '1', qty: 2, price: 6, unit: 'Case', is_EA: 1 },
  ]);
  expect(read(fields['task_r_and_o'])).toEqual([{ id: '1', list_item: [{ id: '4' }] }]);
  expect(read(fields['task_gratis'])).toEqual([{ id: '1', gratis_items: [{ id: '9' }] }]);
  expect(read(fields['task_gratis_cross_sku'])).toEqual([
    { id: '6', list_items: [{ id: '1' }], list_gratis: [{ id: '6', list: [{}] }] },
  ]);
});

it('a delivery to a depot goes as it is stored', () => {
  const { list_items, list_gratis, list_gratis_cross_sku, datetime, idCheckTask } = record;
  const { fields } = depotDelivery(
    { ...record, is_depo: 1, outlet_info: { id: '2' } } as unknown as DepotDeliveryRecord,
    app,
  );
  expect(Object.keys(fields!).join(' ')).toBe(
    'datetime idCheckTask inv_id is_depo list_gratis list_gratis_cross_sku list_items depo_id ' +
      'device_info version_app app_name',
  );
  expect(fields).toMatchObject({
    ...{ datetime, idCheckTask, inv_id: '51', is_depo: 1, depo_id: '2' },
    list_items: JSON.stringify(list_items),
    list_gratis: JSON.stringify(list_gratis),
    list_gratis_cross_sku: JSON.stringify(list_gratis_cross_sku),
  });
});
