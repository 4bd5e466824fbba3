import { expect, it } from 'vitest';

import { english } from '../core/labels/english';
import type { ServerInvoice } from '../records/delivery';
import { deliveryInvoice } from '../records/delivery-invoice';
import { moneyTextOf } from '../records/money-text';
import { outletOrderSections } from './outlet-order-sections';

const goods = { id: 7, code: 'S', name: 'Soap', qty: '2', qty_in: '2', qty_out: '' };
const priced = { ...goods, price: '1', sub_amount: '2', amount: '2' };

it("an outlet's order names its returns, and no discount or VAT that a line does not have", () => {
  const order = {
    ...{ id: 5, task_id: 85, status: 'Pending', inv_amount: '6' },
    list_items: [
      { ...priced, discount_status_id: '', vat_percent: '' },
      { ...priced, discount_status_id: null, vat_percent: null },
      { ...priced, discount_status_id: null, vat_percent: '10', vat_amount: '0.2' },
    ],
    list_redemption: [{ id: 7, code: 'S', name: 'Soap', list_redemption: [goods] }],
  } as unknown as ServerInvoice;
  const known = { editPO: {}, checkedTaskDelivery: {}, dataReceivedPayment: {} };
  const terms = { value_label: english, data: {}, money: moneyTextOf({}) };
  const sections = outletOrderSections(deliveryInvoice(order, known), terms);
  const below = sections.map(({ lines }) =>
    lines.map(({ parts = [] }) => parts.map(({ text }) => text)),
  );
  expect(below).toEqual([[[], [], ['VAT', 'Amount Due']], [['R&O:', 'Soap']]]);
});
