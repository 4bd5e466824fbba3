/*
 * Checks consignmentDocument with one visit whose lines and outlet are partly empty, comparing the
 * rows, the total, the grouped number and the outlet's facts.
 */
import { expect, it } from 'vitest';

import { english } from '../core/labels/english';
import type { ConsignmentLine, VisitRecord } from '../records/visit';
import { consignmentDocument } from './consignment-document';

const line = (code: string, qty: string, price: number | string): ConsignmentLine => ({
  id: code,
  code,
  name: code,
  unit: 'Case',
  qty,
  price,
});

it('lists what is left at the outlet with its amounts, and names only what is known of the outlet', () => {
  // The empty line must vanish, and the others must keep the order in which they stand here,
  // whatever their keys. Prices come as a number, as text and as empty text.
  const task = {
    inv_code: 'KQ26031690',
    dateTime_finish_task: '16-03-2026 09:05:12',
    consignment: {
      _9: line('A1', '2', 1.5),
      _8: {},
      _1: line('B2', '3', '10'),
      _2: line('C3', '4', ''),
    },
    outlet_info: { s_name: 'Sok Shop', s_address: 'Street 271', city: '', branch_phone: '023 1' },
  } as unknown as VisitRecord;
  const merchant_info = { name: 'Mekong', currency_symbol: '$', digit_format_after_decimal: '0' };

  const { head, ...shown } = consignmentDocument(task, { merchant_info }, english);

  const texts = shown.consignment_list.map((row) =>
    [row.code, row.qty_format, row.price_format, row.sub_amount_format].join(' '),
  );
  // 2 x 1.5 is 3 and 3 x 10 is 30; an empty price counts as 0, so the total is 33. The 1.5 keeps
  // its fraction although the merchant's format has 0 digits.
  expect(texts).toEqual(['A1 2 $1.5 $3', 'B2 3 $10 $30', 'C3 4 $0 $0']);
  expect(shown.total_amount_format).toBe('$33');
  // Groups of four, the last one filled up with spaces.
  expect(head.number).toBe('KQ26 0316 90  ');
  expect(head.parties[1]).toEqual({
    name: 'Sok Shop',
    address: 'Street 271',
    facts: [
      { label: '', text: '' },
      { label: '', text: '' },
      { label: '', text: '023 1' },
      { label: '', text: '' },
    ],
  });
});
