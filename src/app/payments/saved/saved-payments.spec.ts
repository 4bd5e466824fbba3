import { expect, it } from 'vitest';

import { english } from '../../core/labels/english';
import { paymentsReport, unsentPayments } from './payment-rows';

const payment = (id: number, members: object = {}) => ({
  id,
  uploaded: 0,
  amount_receive: 5,
  outlet_info: { s_name: 'Sok shop', contact_phone: '012' },
  ...members,
});
const depot = { depo_name: 'Depot Ly', depo_address: 'Road 6', depo_phone: '023' };

it('a payment waits for the sale or delivery that it is for; one that the server may have cannot be deleted', () => {
  const rows = unsentPayments(
    {
      dataReceivedPayment: {
        _1: payment(1, { uploaded: 1 }),
        _2: payment(2),
        _3: payment(3),
        _4: payment(4),
        _5: payment(5),
        _6: payment(6, { task_id: '9', outlet_info: depot }),
        _7: payment(7, { first_sent: 'then' }),
      },
      checkedTask: { task_2: { uploaded: 0 }, task_3: { uploaded: 1 } },
      checkedTaskDelivery: { task_3: { uploaded: 0 }, task_4: {} },
    },
    english,
  );
  const all = ['uploadPayment', 'deleteReceivedPayment', 'showRecepit'];
  expect(
    rows.map(({ key, left, right }) => [key, ...[...left, ...right].map(({ name }) => name)]),
  ).toEqual([
    ['_2', 'showRecepit'],
    ['_3', ...all],
    ['_4', 'showRecepit'],
    ['_5', ...all],
    ['_6', ...all],
    ['_7', 'uploadPayment', 'showRecepit'],
  ]);
  expect(rows.at(-2)?.face).toMatchObject({
    name: 'Depot Ly',
    address: 'Road 6',
    phone: '023',
    first_letter_name: 'D',
  });
});

it('the report adds up what has come in, sent or not', () => {
  const { rows, totals } = paymentsReport(
    {
      _1: payment(1, { uploaded: 1, amount_receive: 1000.4951 }),
      _2: payment(2, { amount_receive: '0' }),
      _3: payment(3, { amount_receive: -1 }),
      _4: payment(4, { amount_receive: 2000.25, task_id: '9', outlet_info: depot }),
    },
    { merchant_info: { currency_symbol: '$' } },
  );
  expect(rows.map(({ face: { name, amount } }) => [name, amount])).toEqual([
    ['Sok shop', '$1,000.50'],
    ['Depot Ly', '$2,000.25'],
  ]);
  expect(totals.map(({ value }) => value)).toEqual(['$3,000.75']);
});
