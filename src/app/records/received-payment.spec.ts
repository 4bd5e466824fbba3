/*
 * Compares the whole record that `receivedPayment` builds for a payment by two methods, its sum
 * and receipt number included.
 */
import { expect, it, vi } from 'vitest';

import { receivedPayment } from './received-payment';

it('a payment by two methods, with a receipt number of its own', () => {
  // The receipt number has a random part, so Math.random is held at 0 to make it predictable.
  vi.spyOn(Math, 'random').mockReturnValue(0);
  const outlet_info = { pk_i_id: '7', s_name: 'Café Sok' };
  const payment_method = {
    _2: { id: '2', name: 'Cash', amount: 1000.1, amount_f: '1,000.10' },
    _1: { id: '1', name: 'Bank', amount: '200.2', amount_f: '200.20' },
  };
  const paid = { id: 17, received_on: 'sale', outlet_info, invoice_code: 'MX01' } as const;
  const data = { merchant_info: { account: 'MX07' } };
  // 1000.1 as a number and '200.2' as a text add up to 1200.3; `paid` has no `invoice_id`, so it
  // becomes empty.
  expect(receivedPayment(paid, payment_method, data, new Date(2024, 2, 5, 9, 7))).toEqual({
    id: 17,
    dateTime: '05-03-2024 09:07:00',
    outlet_info,
    amount_receive: 1200.3,
    amount_receive_f: '1,200.30',
    invoice_code: 'MX01',
    id_payment_method: '',
    payment_method_name: '',
    inv_code: 'MX072403059071000',
    inv_code_format: 'MX07 2403 05907 1000',
    received_on: 'sale',
    type_received_id: 3,
    payment_method,
    uploaded: 0,
    invoice_id: '',
  });
  vi.restoreAllMocks();
});
