/*
 * Checks the amount dialog key by key, the sums of a payment on their own, and the payment panel
 * as the user meets it. The panel runs inside a small host component that records its events.
 * There the amount dialog is not opened: a mocked navigation.modal gives its answer. Each test
 * starts with the methods Cash and Bank and the currency $.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { beforeEach, describe, expect, it, vi } from 'vitest';

import { AppState } from '../core/state/app-state';
import { dialogs, navigation, open, startPhone } from '../testing';
import { PaymentAmountDialog } from './payment-amount-dialog';
import { PaymentInProgress, type PaymentTerms } from './payment-in-progress';
import { PaymentPanel } from './payment-panel';

beforeEach(async () => {
  await startPhone();
  // Has to be set before a payment or dialog is made, since both read AppState.dataInfo while
  // their fields are initialized.
  AppState.dataInfo = {
    merchant_info: { currency_symbol: '$' },
    payment_method: { _1: { id: '1', name: 'Cash' }, _2: { id: '2', name: 'Bank' } },
  };
});

describe('the amount of a method', () => {
  // The columns are the inputs, the keys, the text shown and the amount handed back. An untouched
  // balance goes back as the number 150, while keys make a string such as '1505'.
  it.each([
    [{}, '', '', ''],
    [{}, '007', '$ 7.00', '7'],
    [{}, '.5', '$ 0.50', '0.5'],
    [{}, '0.05.', '$ 0.05', '0.05'],
    [{ balance: 150, balance_f: '150.00' }, '', '$150.00', 150],
    [{ balance: 150, balance_f: '150.00' }, '5', '$ 1,505.00', '1505'],
    [{ balance: 150, balance_f: '150.00' }, 'C', '', ''],
    [{ balance: 0, balance_f: '0.00' }, '', '$0.00', ''],
    [{ balance: -20, balance_f: '-20.00' }, '5', '$ -205.00', '-205'],
  ])('opened with %j, the keys "%s" show "%s" and give %j', async (params, keys, shown, amount) => {
    const { page, tap, end } = await open(PaymentAmountDialog, params);
    for (const key of keys) await tap(key);
    expect(page.querySelector('[app-number-cell] b')!.textContent).toBe(shown);
    await end('done');
    const result = { data: 1, amount_receiving: amount };
    expect(navigation.close).toHaveBeenCalledExactlyOnceWith('PaymentAmountDialog', result);
  });

  it('tells what it leaves to be paid', async () => {
    const { page, tap } = await open(PaymentAmountDialog, { total_pay: 0.3 });
    for (const key of '.1') await tap(key);
    expect(page.textContent).toContain('balance: $0.20');
  });
});

/** The panel over the screen that takes the payment. */
@Component({
  imports: [PaymentPanel],
  template: `
    <app-payment-panel
      [payment]="payment()"
      (received)="events().push('received')"
      (closed)="events().push('closed')"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class Screen {
  readonly payment = input.required<PaymentInProgress>();
  readonly events = input.required<string[]>();
}

async function take(terms: PaymentTerms) {
  const payment = new PaymentInProgress(terms);
  const events: string[] = [];
  const dialog = await open(Screen, { payment, events });
  return {
    ...dialog,
    payment,
    events,
    title: () => dialog.page.querySelector('h2')!.textContent,
    /** Answers the question for an amount. */
    async key(amount_receiving: string, button = 'Receiving') {
      // Queued before the tap that opens the modal. If the tap opened none, the answer would wait
      // for the next one.
      navigation.modal.mockResolvedValueOnce({ data: 1, amount_receiving });
      await dialog.tap(button);
    },
    amounts: () => payment.entries().map(({ name, amount }) => [name, amount]),
  };
}

it('is all that is due by the first method, until it is split', async () => {
  const { tap, key, payment, amounts, page } = await take({ amount_due: 150.1 });
  expect(amounts()).toEqual([['Cash', 150.1]]);
  expect(payment.balance()).toBe(0);
  await tap('Receiving');
  // The title is undefined here, which toEqual treats as absent.
  expect(dialogs.alert.mock.calls).toEqual([['Invalid Method, please select method.', {}]]);

  await key('100', 'Cash$150.10');
  // Without choosesNext each amount clears the choice, so Bank has to be chosen again; 100 of the
  // 150.10 leaves it 50.10.
  payment.method.set('2');
  await key('30');
  expect(navigation.modal.mock.calls).toEqual([
    ['PaymentAmountDialog', { balance: 150.1, balance_f: '150.10', total_pay: 150.1 }],
    ['PaymentAmountDialog', { balance: 50.1, balance_f: '50.10', total_pay: 50.1 }],
  ]);
  expect(amounts()).toEqual([
    ['Cash', '100'],
    ['Bank', '30'],
  ]);
  expect([payment.freeMethods(), payment.method()]).toEqual([[], '']);
  expect(page.textContent).toContain('balance: $20.10');

  // A keyed 0 takes Cash out, so the one Delete button left is Bank's.
  await key('0', 'Cash$100.00');
  await tap('Delete');
  expect(amounts()).toEqual([]);
  expect(page.querySelector<HTMLElement>('button.main')!.hidden).toBe(true);
});

it.each([
  { due: 100, cash: '30', opens: '30' },
  { due: undefined, cash: '30', opens: '30' },
  // A quarter of a cent is not too much.
  { due: 99.9975, cash: '60.01', bank: '39.99', opens: '60.01' },
  { due: 100, cash: '100', bank: '30', opens: 70 },
  { due: 100, cash: '20', bank: '100', opens: undefined },
  { due: 0, opens: undefined },
  { due: -5, opens: undefined },
])('of $due due, a look at cash $cash beside $bank by the bank opens with $opens', (payment) => {
  // Where more than 0 is due, the constructor fills it in for Cash, and receive puts the given
  // cash in its place. With 100 due, 100 in cash and 30 by the bank, only 70 is left for Cash, so
  // it opens with 70.
  const { due: amount_due, cash = '', bank = '', opens } = payment;
  const taken = new PaymentInProgress({ amount_due });
  if (cash) taken.receive('1', cash);
  if (bank) taken.receive('2', bank);
  expect(taken.amountToKey('1')).toBe(opens);
});

it.each([
  // Nobody can pay the fraction of a cent that a share of an amount has.
  { amount_due: 0.004, canBeNothing: true, isOffered: true },
  { amount_due: -5, canBeNothing: true, isOffered: true },
  { amount_due: 0.01, canBeNothing: true, isOffered: false },
  { amount_due: 0, canBeNothing: false, isOffered: false },
])('without an amount: %j', ({ isOffered, ...terms }) => {
  const payment = new PaymentInProgress(terms);
  // Takes out what the constructor filled in for 0.01; otherwise the total would be above 0 and
  // the payment could be confirmed.
  payment.receive('1', '');
  expect(payment.canBeConfirmed()).toBe(isOffered);
});

it('counts when the user has the money, and no refusal stands against it', async () => {
  // Refuses once; later calls return undefined, which lets the payment through. So the first
  // Confirm leaves the panel's title, and the second brings up the question.
  const refusesPayment = vi.fn().mockResolvedValueOnce(true);
  const terms = { amount_due: 1044.7388, isFixed: true, refusesPayment };
  const { tap, title, events, page, payment } = await take(terms);
  await tap('Confirm');
  expect(title()).toBe('Receiving payment');
  await tap('Confirm');
  expect(title()).toBe('Are You Sure Received?');
  expect(page.textContent).toContain('Cash$1,044.74Total: $1,044.74balance');
  expect(payment.entries()[0].amount_f).toBe('1,044.7388');
  // This closes only the question; the recorded 'closed' comes from the next tap. The host leaves
  // the panel in place, so it can be confirmed again.
  await tap('no');
  await tap('close');
  await tap('Confirm');
  await tap('yes');
  expect(events).toEqual(['closed', 'received']);
});

it('goes on to the next method, and takes no more than its screen allows', async () => {
  // The payment is declared further down; it can be used here because this runs only on a tap,
  // after take has returned.
  const refusesAmount = (total?: number) =>
    total === undefined ? payment.total() === 100 : total > 100;
  const noMethod = { title: 'Require Method', message: 'Please select method.' };
  const terms = { amount_to_pay: '60', choosesNext: true, refusesAmount, noMethod };
  const { tap, key, payment, amounts, page } = await take(terms);
  expect(payment.method()).toBe('2');
  // 60 and 50 make 110, above the limit of 100, so nothing is received and Bank stays chosen for
  // the 40 that follows.
  await key('50');
  expect(amounts()).toEqual([['Cash', '60']]);
  await key('40');
  expect(amounts()).toEqual([
    ['Cash', '60'],
    ['Bank', '40'],
  ]);
  // At 100 the refusal comes before the missing method, so there is no alert. Once Cash is lowered
  // to 30 the total is 70, and the same tap reaches it.
  await tap('Receiving');
  expect(dialogs.alert).not.toHaveBeenCalled();
  await key('30', 'Cash$60.00');
  expect(payment.total()).toBe(70);
  await tap('Receiving');
  expect(dialogs.alert).toHaveBeenCalledExactlyOnceWith(noMethod.message, {
    title: noMethod.title,
  });
  expect(page.textContent).not.toContain('balance');
});
