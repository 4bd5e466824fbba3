/*
 * Plays through payments taken before a visit is saved, with the real PaymentAtSale and
 * ReviewedVisit and mocked dialogs. Each review starts both services afresh on a given record,
 * while AppState carries over, which lets a test save something and open the visit again. The
 * cases cover the discount for paying in full, the deposit of a credit term, purchase orders with
 * earlier payments and the correction of a paid sale.
 */
import { TestBed } from '@angular/core/testing';
import { beforeEach, expect, it, vi } from 'vitest';

import { Dialogs } from '../../core/overlays/dialogs';
import type { Markup } from '../../core/overlays/markup';
import { AppState, resetAppState } from '../../core/state/app-state';
import { UnfinishedWork } from '../../core/unfinished-work';
import type { StoredDataSet } from '../../records/stored-data-set';
import type { VisitRecord } from '../../records/visit';
import { PaymentAtSale } from './payment-at-sale';
import { ReviewedVisit } from './reviewed-visit';

const dialogs = { ask: vi.fn(), pick: vi.fn() };
const keepSoon = vi.fn();
/**
 * A credit term with a deposit of half the amount due: 45 of the 90 that remain of 100 after the
 * discount.
 */
const half = {
  code: 'HALF',
  is_payment_required: '1',
  valueTypePaymentRequired: '1',
  percent_amount_payment_required: '50',
};
const rate = { discount_value: '10', is_full_pay: '1', discount_value_full_pay: '20' };
const scheme = {
  list: { _1: { value_from: '0', value_to: '9999', is_by_amount: '1', list: [rate] } },
};

/** A sale to an outlet that pays 10 % less, or 20 % less when it pays all at once. */
const sale = (amount: number, outlet_info: object = {}) =>
  ({
    order_or_sale: 'SALE',
    dateTime_finish_task: '15-03-2025 18:00:00',
    order: { pro_1: { id: 1, qty: 1, amount, sub_amount: amount, discount_info: {} } },
    outlet_info: {
      outlet_discount_scheme_group: 1,
      outlet_discount_scheme_code: 1,
      ...outlet_info,
    },
  }) as unknown as VisitRecord;

/**
 * The reset gives each call new services. ReviewedVisit reads AppState.dataInfo when it is
 * created, so that must be set before.
 */
function review(task: VisitRecord) {
  TestBed.resetTestingModule();
  TestBed.configureTestingModule({
    providers: [
      ReviewedVisit,
      PaymentAtSale,
      { provide: Dialogs, useValue: dialogs },
      { provide: UnfinishedWork, useValue: { keepSoon } },
    ],
  });
  const visit = TestBed.inject(ReviewedVisit);
  visit.begin(task);
  return {
    visit,
    pay: TestBed.inject(PaymentAtSale),
    due: () => visit.invoice().amounts.amount_due,
  };
}

// Resetting the mocks also drops answers that were queued but not used. The state is emptied first
// and then filled, or the reset would take the data away again.
beforeEach(() => {
  vi.resetAllMocks();
  resetAppState();
  AppState.emp_permission = { payment_receive: 1 };
  AppState.dataInfo = {
    merchant_info: { is_outlet_discount_scheme: '1', currency_symbol: '$' },
    payment_method: { _1: { id: '1', name: 'Cash' } },
    credit_term: { _1: { list: { _2: half } } },
    list_outlet_discount_scheme: { _1: { list: { _1: scheme } } },
  } as unknown as StoredDataSet;
});

it('a customer pays in full for a higher discount, and back', async () => {
  const { pay, due } = review(sale(100));
  expect(due()).toBe(90);
  dialogs.pick.mockResolvedValueOnce('1');
  await pay.begin();
  // 20 % off 100 leaves 80. The payment opens with all of it and is fixed, since the discount
  // depends on paying everything.
  expect([due(), pay.received(), pay.payment()!.terms.isFixed]).toEqual([80, 80, true]);
  pay.confirm();
  pay.acknowledge();
  expect(pay.isAcknowledged()).toBe(true);
  expect(keepSoon).toHaveBeenCalledOnce();

  // Nothing was chosen this time, and the payment that counted stays.
  dialogs.pick.mockResolvedValueOnce(undefined);
  // begin returns before it touches the invoice or the payment when nothing is picked.
  await pay.begin();
  expect([due(), pay.received()]).toEqual([80, 80]);
  dialogs.pick.mockResolvedValueOnce('0');
  await pay.begin();
  expect([due(), pay.received(), pay.payment()!.terms.isFixed]).toEqual([90, 90, false]);
  // Calling off drops the payment and resets the invoice. A new visit has no saved one to return
  // to, so the normal 90 stays.
  pay.callOff();
  expect([due(), pay.received(), pay.isAcknowledged()]).toEqual([90, 0, false]);
  expect(keepSoon).toHaveBeenCalledTimes(2);
});

it('a credit term asks for its deposit before the sale is saved', async () => {
  const { pay } = review(sale(100, { credit_term_group_id: 1, credit_term_id: 2 }));
  dialogs.ask.mockResolvedValueOnce(true);
  // Nothing was received, so the user is asked; the yes opens the panel with the missing 45, which
  // then satisfies the second call.
  expect(await pay.lacksDeposit()).toBe(true);
  const [question] = dialogs.ask.mock.calls[0] as [Markup];
  expect(question.html).toBe(
    'Credit Term:<b> HALF </b><br/>Require Deposit: <b> 50.00% = $45.00</b>',
  );
  expect([pay.isPanelOpen(), pay.received()]).toEqual([true, 45]);
  expect(await pay.lacksDeposit()).toBe(false);
  // One cent short is enough to refuse. The payment asks lacksDeposit again, and the dialog has no
  // answer queued this time, so the payment is not opened anew.
  pay.payment()!.receive('1', '44.99');
  expect(await pay.payment()!.terms.refusesPayment!()).toBe(true);

  const order = {
    ...sale(100, { credit_term_group_id: 1, credit_term_id: 2 }),
    order_or_sale: 'ORDER',
  };
  // An order asks for no deposit, and neither does a sale when the user may not receive payments.
  expect(await review(order as VisitRecord).pay.lacksDeposit()).toBe(false);
  AppState.emp_permission = {};
  expect(
    await review(sale(100, { credit_term_group_id: 1, credit_term_id: 2 })).pay.lacksDeposit(),
  ).toBe(false);
});

it('only a deposit that was refused is what the next payment begins with', async () => {
  const term = { credit_term_group_id: 1, credit_term_id: 2 };
  // Without the discount scheme the whole 100 is due and the deposit is 50. There is no form for
  // paying in full either, so begin opens the payment without a choice.
  const { pay } = review(sale(100, { ...term, outlet_discount_scheme_group: 0 }));
  const begun = async () => {
    await pay.begin();
    return pay.received();
  };
  // The question is not answered with yes, so no panel opens, but the missing 50 is remembered for
  // begin.
  await pay.lacksDeposit();
  expect(await begun()).toBe(50);
  // The 50 now received is enough. That clears the remembered deposit, and the next payment begins
  // with all 100.
  await pay.lacksDeposit();
  expect(await begun()).toBe(100);

  const { pay: inFull } = review(sale(100, term));
  dialogs.pick.mockResolvedValueOnce('1');
  await inFull.begin();
  // Calling off leaves the discount for full payment, so the deposit is half of 90 again and the
  // payment is not fixed.
  inFull.callOff();
  dialogs.ask.mockResolvedValueOnce(true);
  await inFull.lacksDeposit();
  expect([inFull.received(), inFull.payment()!.terms.isFixed]).toEqual([45, false]);
});

it('a purchase order is asked only for what no payment that stays has brought', async () => {
  const order = { task_id: '3', inv_id: '12', is_edit_po: 1, order_or_sale: 'ORDER' };
  const task = { ...sale(100, { outlet_discount_scheme_group: 0 }), ...order } as VisitRecord;
  AppState.editPO = { _3: { ...task, id_received_payment: 7 } };
  // Payments 5, 6 and 7 count for invoice 12, whether its id is a number or a text: 50 + 10 + 8 =
  // 68. The 900 is left out.
  AppState.dataReceivedPayment = {
    _5: { id: 5, uploaded: 1, amount_receive: 50, invoice_id: 12 },
    _6: { id: 6, uploaded: 0, amount_receive: 10, invoice_id: '12' },
    _7: { id: 7, uploaded: 0, amount_receive: 8, invoice_id: '12' },
    _8: { id: 8, uploaded: 0, amount_receive: 900, invoice_id: '' },
  };
  const { pay } = review(task);
  expect(pay.received()).toBe(68);
  await pay.begin();
  // Payment 7 belongs to the order being edited and gives way to the new one. The other two stay
  // with 60, so 40 is asked for and 100 is reached.
  expect([pay.payment()!.total(), pay.received()]).toEqual([40, 100]);
});

it('the correction of a sale that was paid in full asks for no money again', async () => {
  const task = sale(100, { credit_term_group_id: 1, credit_term_id: 2 });
  const { visit } = review(task);
  // Set only to get the amounts of a payment in full, which are stored below as those of the saved
  // sale.
  visit.isInFull.set(true);
  AppState.checkedTask = { task_17: { ...task, po_amount_info: visit.invoice().amounts } };
  AppState.dataReceivedPayment = { _17: { amount_receive: 80 } as never };
  AppState.last_id_checkedTask = '17';

  const { pay, due } = review(task);
  // The saved sale was paid with 80, so it reopens with the higher discount and counts that money
  // as received.
  expect([due(), pay.received(), await pay.lacksDeposit()]).toEqual([80, 80, false]);
  dialogs.pick.mockResolvedValueOnce('0');
  await pay.begin();
  expect(due()).toBe(90);
  // Without the new payment the invoice falls back to the saved one, and the 80 counts again.
  pay.callOff();
  expect([due(), pay.received()]).toEqual([80, 80]);
  // More was sold: what was paid is no payment in full any more, but it is still a deposit.
  const more = review(sale(120, task.outlet_info));
  // 120 less 10 % is 108. Half of it is 54, which the 80 paid before covers.
  expect([more.due(), await more.pay.lacksDeposit()]).toEqual([108, false]);
});
