import { expect, it } from 'vitest';

import { english } from '../../core/labels/english';
import type { SavedRecord } from '../../records/keyed';
import { waitingRows } from './sale-rows';
import { salesReport } from './sales-report';

const merchant = { merchant_info: { currency_symbol: '$' } };
const sale = (members: object = {}): SavedRecord => ({
  uploaded: 0,
  order_or_sale: 'POS',
  outlet_name: 'Sok shop',
  outlet_info: { contact_phone: '012' },
  order: { pro_1: { id: '1' } },
  po_amount_info: { amount_due: 10, amount_receive: 0 },
  ...members,
});

it('sales can be sent in any order; a visit among them keeps what can be done with visits', () => {
  const visit = { ...sale({ order_or_sale: 'SALE' }), is_shop_close: 1, id_outlet: '7' };
  const queue = { task_1: visit, task_2: sale({ uploaded: 1 }), task_3: sale() };
  const rows = waitingRows({ ...queue, task_4: sale({ order: { pro_1: {} } }) }, merchant, english);
  expect(rows.map(({ left, right }) => [...left, ...right].map(({ name }) => name))).toEqual([
    ['uploadTask', 'viewDetail', 'show_qr_code', 'deleteTask'],
    ['uploadTask', 'update', 'deletePOS', 'show_po'],
    ['uploadTask', 'update', 'deletePOS'],
  ]);
});

it('the report adds up what was due and what was paid, also more than was due', () => {
  const paid = (amount_receive: unknown, outlet_info: object = { contact_phone: '012' }) =>
    sale({ uploaded: 1, outlet_info, po_amount_info: { amount_due: 10, amount_receive } });
  const { rows, totals } = salesReport(
    { _1: sale(), _2: paid('2.4951'), _3: paid(50, {}), _4: paid(0, {}) },
    merchant,
  );
  expect(rows.map(({ face }) => face.note)).toEqual(['NOT PAID', 'PAID', undefined, undefined]);
  expect(totals.map(({ value }) => value)).toEqual(['$40.00', '$52.50', '$-12.50']);
});

it('the report shows sales that cost nothing, end in half a cent or have lost their amounts', () => {
  const of = (po_amount_info: unknown) => sale({ po_amount_info });
  const half = of({ amount_due: 10.125, amount_receive: '10.13' });
  const { rows, totals } = salesReport(
    { _1: of({ amount_due: 0, amount_receive: 0 }), _2: half, _3: half, _4: of(null) },
    merchant,
  );
  expect(rows.map(({ face: { amount, note } }) => [amount, note])).toEqual([
    ['$0.00', 'PAID'],
    ['$10.13', 'PAID'],
    ['$10.13', 'PAID'],
    [undefined, undefined],
  ]);
  expect(totals.map(({ value }) => value)).toEqual(['$20.26', '$20.26', '$0.00']);
});
