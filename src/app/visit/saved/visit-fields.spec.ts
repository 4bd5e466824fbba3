/*
 * Checks the request fields that visitFields makes from a record, once for a closed shop and once
 * for a sale. The sale is built on the closed-shop record with some members replaced, so the
 * second test looks only at what a sale adds or changes.
 */
import { expect, it } from 'vitest';

import { initialAppState } from '../../core/state/app-state';
import type { LoginRecord } from '../../records/login-record';
import { shopCloseRecord } from '../../records/shop-close';
import type { VisitRecord } from '../../records/visit';
import { visitFields } from './visit-fields';

const user = { account: '10001', username: 'rep', password: 'p&w' } as LoginRecord;
const closed = shopCloseRecord({
  outlet_id: '7',
  task_id: '',
  lat: 11.5,
  long: '',
  place: { pk_i_id: '7', s_name: 'Sok shop' },
  isReview: false,
  check_in_id: 'c1',
  started: '01-01-2027 08:00:00',
  finished: '01-01-2027 08:05:00',
  answer: {
    note: 'Closed for good',
    image_name: '1.jpg',
    image_path: 'data/',
    path_voice: '',
    file_name_voice: '',
    duration_voice: '',
  },
}) as VisitRecord;

it('a closed shop goes as a visit without work, in the order in which the server reads it', () => {
  const fields = visitFields(closed, user, {}, initialAppState());
  // Object.keys gives the order of insertion and toEqual compares arrays by position, so a field
  // that moves fails the test. An additional field does too, which shows that a closed shop sends
  // neither invoice_ref nor po_amount_info.
  const envelope =
    'action version_api event_post check_in_by version merchant_code_login username_login ' +
    'password_login place_id is_sale order_code task_id coord_lat coord_lng place_lat place_lng ' +
    'date_check_in_app date_time code_transaction inv_code check_in_id';
  const lists =
    'stock sale order promotion brand audit feedback r_and_o consignment consignment_sale ' +
    'consignment_return gratis gratis_cross_sku';
  const rest = 'device_info version_app app_name credit_term_id post_date_back consumer_info';
  expect(Object.keys(fields)).toEqual([
    ...envelope.split(' '),
    ...lists.split(' ').map((name) => `task_${name}`),
    ...rest.split(' '),
  ]);
  // Numbers go as texts and missing values as empty texts. Lists without lines still go, as '[]'.
  expect(fields).toMatchObject({
    check_in_by: 'outlet',
    is_sale: '',
    coord_lat: '11.5',
    coord_lng: '',
    check_in_id: 'c1',
    task_stock: '[]',
    task_consignment_sale: '[]',
    credit_term_id: '',
    consumer_info: '{}',
  });
  // The closed shop is reported as a feedback entry with status 3.
  expect(JSON.parse(String(fields['task_feedback']))).toMatchObject([{ status: 3 }]);
});

it('a sale also has its invoice, and what was counted in single items goes by the case', () => {
  const po_amount_info = { total: 12, credit_term_fee: { id: '3', code: 'CT' } };
  // The first line is counted in single items, and the product below has 12 to the case. 24 items
  // make 2 cases, and 0.5 apiece makes 6 per case. The empty second line must not be sent.
  const order = { pro_1: { id: '1', is_EA: 1, qty: 24, price: '0.5' }, pro_2: {} };
  const sale = { ...closed, task_id: '9', is_sale: 1, invoice_ref: 'A-7', po_amount_info, order };
  const product = { id: '1', unit: 'Case', EA_Calculate: '12', price_item_unit: '' };
  const data = { data_product: { pro_1: product } } as never;
  const fields = visitFields(sale as unknown as VisitRecord, user, data, initialAppState());
  expect(fields).toMatchObject({
    check_in_by: 'task',
    is_sale: '1',
    credit_term_id: '3',
    invoice_ref: 'A-7',
    po_amount_info: JSON.stringify(po_amount_info),
  });
  // Taking one line out of the list and comparing it in full also shows that no other member of it
  // is sent.
  const [line] = JSON.parse(String(fields['task_order'])) as object[];
  expect(line).toEqual({ id: '1', is_EA: 1, qty: 2, price: 6, unit: 'Case' });
});
