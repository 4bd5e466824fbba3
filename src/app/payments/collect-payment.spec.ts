/*
 * Drives the payment screen through its page, with the dialogs mocked and a Store that applies
 * each change directly to AppState. The helpers of collect prepare the answer of a dialog and then
 * tap what opens it, so that order matters. The tests follow amounts, customer and invoice from
 * the first choice to the stored payment and its receipt. Two more check the list of open invoices
 * and the picker on their own.
 */
import { TestBed } from '@angular/core/testing';
import { beforeEach, expect, it } from 'vitest';

import { khmer } from '../core/labels/khmer';
import { AppState } from '../core/state/app-state';
import { Change } from '../core/store/change';
import { Store } from '../core/store/store';
import type { Value } from '../records/keyed';
import type { OpenInvoice } from '../records/open-invoice';
import type { Outlet } from '../records/places';
import { dialogs, navigation, open, startPhone } from '../testing';
import { CollectPaymentScreen } from './collect-payment-screen';
import { markInvoice } from './invoice-mark';
import { OpenInvoicePickerDialog } from './open-invoice-picker-dialog';
import { openInvoices } from './open-invoices';

/**
 * The balance may come as a number or as text, and received is undefined unless given, hence the
 * cast.
 */
const invoice = (id: Value, value: Value, received?: number) =>
  ({
    id,
    inv_code: `INV-${id}`,
    date_process: {},
    balance: { value, value_formate: String(value) },
    currency_symbol: '$',
    received,
  }) as OpenInvoice;

/**
 * The second invoice stands first and its balance is a fraction, which the test of two methods
 * needs.
 */
const shop: Outlet = {
  pk_i_id: '7',
  s_name: 'Sok',
  contact_phone: '012',
  invoice_list: { _b: invoice('b', 0.3), _a: invoice('a', '80') },
};
/**
 * Reads AppState at each call, so it also sees what a save has changed.
 */
const stored = () => AppState.dataInfo!.data_outlet!['outlet_7'].invoice_list!;

beforeEach(async () => {
  await startPhone();
  AppState.dataInfo = {
    merchant_info: { currency_symbol: '$' },
    payment_method: { _1: { id: '1', name: 'Cash' }, _2: { id: '2', name: 'Bank' } },
    data_outlet: { outlet_7: shop },
  };
  // Runs the callback at once on a real Change and reports success, so the tests can look at
  // AppState without any storage.
  const saveWork = async (make: (change: Change) => void) => {
    make(new Change(AppState));
    return true;
  };
  TestBed.configureTestingModule({ providers: [{ provide: Store, useValue: { saveWork } }] });
});

it('offers what no payment on the phone names, as the server has sorted it', () => {
  // Only 9 is left: 2 is named by a payment, though that one is uploaded and of another outlet, 3
  // is marked as received, 4 has no balance, and 5 is named as well.
  const invoice_list = {
    _9: invoice('9', 1),
    _2: invoice('2', 1),
    _3: invoice('3', 1, 1),
    _4: invoice(4, 0),
    _5: invoice(5, 1),
  };
  // The last payment has no invoice_id and must not rule out anything.
  const payments = {
    _1: { uploaded: 1, invoice_id: '2', outlet_info: { pk_i_id: 'another' } },
    _2: { invoice_id: '4' },
    _3: { invoice_id: 5 },
    _4: { task_id: '12' },
  };
  expect(openInvoices({ invoice_list }, payments).map(({ id }) => id)).toEqual(['9']);
  expect(openInvoices({}, payments)).toEqual([]);
});

async function collect() {
  const screen = await open(CollectPaymentScreen, { receive_payment_by: 'received_payment' });
  const answer = (result: object) => navigation.modal.mockResolvedValueOnce(result);
  const choose = async (field: string) => {
    const fields = [...screen.page.querySelectorAll('app-option-field')];
    // Found by the start of its English label, so this helper serves only a screen opened in
    // English.
    const wanted = fields.find(({ textContent }) => textContent.startsWith(field))!;
    wanted.querySelector('button')!.click();
    await screen.settle();
  };
  return {
    ...screen,
    async takeCustomer(outlet: Outlet) {
      answer({ outlet });
      await choose('Customer');
    },
    // The work in meanwhile runs while the picker is open, before it gives its answer.
    async takeInvoice(data: OpenInvoice, meanwhile = async () => {}) {
      navigation.modal.mockImplementationOnce(async () => {
        await meanwhile();
        return { is_seleted: 1, data };
      });
      await choose('Invoice#');
    },
    async takeMethod(id: string) {
      dialogs.pick.mockResolvedValueOnce(id);
      await choose('Method');
    },
    // By default the tap adds an amount by the chosen method. The text of an entry, such as
    // Cash$0.30, opens that entry to be changed.
    async key(amount_receiving: string, button = 'Receiving') {
      answer({ data: 1, amount_receiving });
      await screen.tap(button);
    },
    amounts: () =>
      [...screen.page.querySelectorAll('app-payment-amounts .entry')].map((entry) =>
        entry.textContent.trim(),
      ),
  };
}

it('settles an invoice by two methods in the step that stores the payment', async () => {
  const { takeCustomer, takeInvoice, key, amounts, tap, page } = await collect();
  await takeCustomer(shop);
  await key('5');
  expect(amounts()).toEqual(['Cash$5.00']);
  // The bank is chosen now, but the invoice begins anew.
  await takeInvoice(stored()['_b']);
  // The 5.00 entered without an invoice would be lost, so the screen has asked once before the
  // picker came.
  expect(dialogs.ask).toHaveBeenCalledOnce();
  expect(amounts()).toEqual(['Cash$0.30']);

  // Cash already covers the whole 0.30, so this tap brings the first alert and no keypad.
  await tap('Receiving');
  await key('0.1', 'Cash$0.30');
  // 0.1 in cash and 0.21 make 0.31, more than the 0.3 due, so this amount is refused and leaves no
  // entry.
  await key('0.21');
  expect(dialogs.alert.mock.calls.map(([message]) => message)).toEqual([
    'Because the amount you are receiving is an equal amount of invoice selected.',
    'Because the amount (0.31) you are receiving is greater than amount (0.3) of invoice selected.',
  ]);
  // In floating point 0.1 + 0.2 is slightly more than 0.3. It must still count as exactly paid.
  await key('0.2');
  expect(amounts()).toEqual(['Cash$0.10', 'Bank$0.20']);

  await tap('Confirm');
  expect(page.textContent).toContain('Are You Sure Received On Invoice INV-b?');
  await tap('yes');
  const [payment] = Object.values(AppState.dataReceivedPayment);
  expect(payment).toMatchObject({
    outlet_info: { pk_i_id: '7', contact_phone_formate: '' },
    received_on: 'received_payment',
    type_received_id: 2,
    invoice_code: 'INV-b',
    invoice_id: 'b',
  });
  // The invoice is marked together with storing the payment, and the other one of the shop stays
  // open.
  expect(Object.entries(stored()).map(([key, { received }]) => [key, received])).toEqual([
    ['_b', 1],
    ['_a', undefined],
  ]);
  expect([amounts(), page.textContent.includes('Sok')]).toEqual([[], false]);
  await tap('Receipt');
  expect(navigation.modal).toHaveBeenLastCalledWith('PaymentReceiptDialog', { data: payment });

  // With false the mark is taken back. The fixture has received as undefined, which toEqual treats
  // like a missing member.
  markInvoice(new Change(AppState), payment as never, false);
  expect(stored()).toEqual(shop.invoice_list);
});

it('the chosen method takes over the balance, and another customer has another invoice', async () => {
  const { takeCustomer, takeInvoice, takeMethod, key, amounts, page } = await collect();
  await takeCustomer(shop);
  await takeMethod('2');
  await takeInvoice(invoice('a', '80'));
  // Choosing the same outlet again changes nothing, so the invoice and its 80.00 by bank remain.
  await takeCustomer(shop);
  expect(amounts()).toEqual(['Bank$80.00']);
  await takeCustomer({ pk_i_id: '8', s_name: 'Dara' });
  expect([amounts(), page.textContent.includes('INV-a')]).toEqual([[], false]);
  // The customer changes from Dara to the shop while the picker is open, so the invoice it returns
  // is not taken.
  await takeInvoice(invoice('c', '10'), () => takeCustomer(shop));
  expect(amounts()).toEqual([]);
  await key('20');
  // Without an invoice the amount is independent of the customer, and the 20.00 stays.
  await takeCustomer({ pk_i_id: '8', s_name: 'Dara' });
  expect(amounts()).toEqual(['Cash$20.00']);
});

it('takes nothing without an invoice where the merchant requires one', async () => {
  // Set before the screen opens, as the payment form may read it from the start.
  AppState.dataInfo!.merchant_info!.instant_receive_payment_by_invoice = '1';
  const { takeCustomer, takeInvoice, tap, amounts } = await collect();
  await takeCustomer(shop);
  await tap('Receiving');
  expect(dialogs.alert).toHaveBeenCalledExactlyOnceWith('Please select invoice#.', {
    title: 'Require invoice#',
  });
  await takeInvoice(invoice('a', '80'));
  expect(amounts()).toEqual(['Cash$80.00']);

  AppState.dataLanguage = { using: 'km' };
  // A second screen is opened because the labels are read when it is created. Its fields are
  // tapped directly, as choose looks for English labels.
  const { page, settle, tap: tapInKhmer } = await collect();
  navigation.modal.mockResolvedValueOnce({ outlet: shop });
  page.querySelector<HTMLElement>('app-option-field button')!.click();
  await settle();
  await tapInKhmer(khmer.receiving);
  expect(dialogs.alert).toHaveBeenLastCalledWith(
    expect.stringContaining(khmer.please_select_invoice),
    expect.anything(),
  );
});

it('lists an invoice without a date', async () => {
  // Only the date is missing. The invoice must still get its row beside the dated one.
  const undated = { ...invoice('a', '80'), date_process: null };
  const { page } = await open(OpenInvoicePickerDialog, {
    outlet_info: { ...shop, invoice_list: { _a: undated, _b: invoice('b', 1) } },
  });
  expect(page.querySelectorAll('app-invoice-row')).toHaveLength(2);
});
