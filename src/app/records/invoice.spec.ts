/*
 * Runs `invoiceForms`, `reopenedInvoice` and `invoicedLines` on small hand-built sales and
 * compares the amounts with figures that can be worked out by hand. The helpers build the lines,
 * the visit and the stored data with terms and discount tiers; a test spreads changes over copies
 * of them, since the constants are shared between tests. The first group covers the chain of
 * charges, the second the form for payment in full, and the last test the correction of a saved
 * visit, where agreed amounts compete with newly downloaded rates.
 */
import { describe, expect, it } from 'vitest';

import { invoiceForms, reopenedInvoice } from './invoice';
import { invoicedLines } from './payment-in-full';
import type { StoredDataSet } from './stored-data-set';
import type { OutletSnapshot, VisitRecord } from './visit';
import type { LineDiscountInfo, OrderLine } from './visit-order';

/** A line of 10 with a discount of its own, and with a higher one for payment in full where there is one. */
function line(id: string, sub_amount: number, discount = 0, discountInFull = 0): OrderLine {
  const discount_info: Partial<LineDiscountInfo> = {
    discount_amount: discount,
    is_full_pay: discountInFull ? 1 : 0,
    discount_amount_full_pay: discountInFull,
    discount_percent_full_pay: (discountInFull / sub_amount) * 100,
  };
  // Only the line's ordinary discount lowers `amount`. The one for payment in full stays in
  // `discount_info` until the form in full is made, so 600 with 60 in full still counts as 600 in
  // the normal form.
  const amount = sub_amount - discount;
  return { id, qty: 10, sub_amount, amount, dis_type: 1, discount_info } as OrderLine;
}

function sale(lines: OrderLine[], outlet_info: OutletSnapshot = {}) {
  // The `pro_0` without members is no line: the expected quantities and lists of lines hold only
  // if it is left out.
  const order = Object.fromEntries(lines.map((entry) => [`pro_${entry.id}`, entry]));
  // The terms count their 30 days from this day, which gives the 14-04-2025 expected below.
  const dateTime_finish_task = '15-03-2025 18:00:00';
  return { order: { pro_0: {}, ...order }, outlet_info, dateTime_finish_task } as Pick<
    VisitRecord,
    'order' | 'outlet_info' | 'dateTime_finish_task' | 'po_amount_info'
  >;
}

/** Group 1 has the terms "1", a fee of 2 %, and "2", a fee of 50; both are due after 30 days. */
const term = { term_day: '30', term_day_typeId: '1', fixed_amount: '', percent_amount: '' };
/**
 * The keys are an underscore and the id, matched by the outlet's `credit_term_group_id` and
 * `credit_term_id`, whether these are texts or numbers.
 */
const credit_term = {
  _1: { list: { _1: { ...term, percent_amount: '2' }, _2: { ...term, fixed_amount: '50' } } },
} as unknown as StoredDataSet['credit_term'];

const merchant: StoredDataSet = {
  merchant_info: {
    service_charge_percent: '10',
    vat_percent: '10',
    exchange_rate_reils: '4100',
  },
  credit_term,
};
/** The outlet pays the service charge, VAT and the fee of a term. */
const charged: OutletSnapshot = {
  isServiceCharge: '1',
  is_vat: '1',
  credit_term_group_id: 1,
  credit_term_id: 1,
};

/**
 * Each tier is a range of totals with its rate in percent; the optional fourth member is the rate
 * for payment in full.
 */
function withScheme(...tiers: [from: string, to: string, rate: string, inFull?: string][]) {
  const list = tiers.map(([value_from, value_to, discount_value, discount_value_full_pay]) => {
    const is_full_pay = discount_value_full_pay ? 1 : 0;
    const rate = { discount_value, is_full_pay, discount_value_full_pay };
    // The 99 stands before the real rate to show that the last entry of the list counts: with the
    // first, 1000 would be discounted by 990.
    return { value_from, value_to, is_by_amount: '1', list: [{ discount_value: '99' }, rate] };
  });
  return {
    ...merchant,
    merchant_info: { ...merchant.merchant_info, is_outlet_discount_scheme: 1 },
    list_outlet_discount_scheme: { _3: { list: { _4: { list } } } },
  } satisfies StoredDataSet;
}
const inScheme = { outlet_discount_scheme_group: '3', outlet_discount_scheme_code: '4' };

describe('the amounts of an invoice', () => {
  it('with every charge, each on what stands before it', () => {
    // With both a percentage and an amount given, the percentage decides: 5 % of 1000 is 50, not
    // 300.
    const outlet = { ...charged, is_discount: '1', discount_percent: '5', discount_amount: '300' };
    const { normal } = invoiceForms(sale([line('1', 600), line('2', 400)], outlet), merchant);
    // 1000 - 50 = 950; 10 % service makes 1045; 2 % of that is 20.90, which makes 1065.90; 10 %
    // VAT adds 106.59. The 1,172.49 due times 4100 is 4,807,209. Another order of the steps would
    // change the fee and the VAT.
    expect(normal.amounts).toMatchObject({
      total: 1000,
      total_qty: 20,
      discount_amount_format: '50.00',
      net_sales_format: '950.00',
      service_charge_amount_format: '95.00',
      credit_term_fee: { credit_term_amount_f: '20.90', date_due: '14-04-2025' },
      vat_amount_format: '106.59',
      amount_due_format: '1,172.49',
      total_in_exchage_format: '4,807,209.00',
    });
  });

  // An employee under a store gets that store's rates, and then every outlet pays the service
  // charge. So 1000 becomes 1050 below, although the outlet's own flag is 0.
  const store = { is_working_under: 2 };
  // The fixed fee: 950 + 95 = 1045, of which 50 is 4.7847 %; 1095 with 10 % VAT is 1204.5. The
  // discount by unit: 10 pieces at 3.5 are 35, shown as 3.50 % of 1000.
  it.each<[string, OutletSnapshot, StoredDataSet, due: number, object]>([
    [
      'a fixed fee stands with its share of the amount that it is for',
      { ...charged, is_discount: 1, discount_percent: 5, credit_term_id: '2' },
      merchant,
      1204.5,
      { credit_term_fee: { credit_term_amount: 50, credit_term_percent_f: '4.7847' } },
    ],
    [
      'a discount for each unit',
      { is_discount: '1', is_discount_byQty: '1', discount_amount: '3.5' },
      merchant,
      965,
      { discount_amount: 35, discount_percent_format: '3.50' },
    ],
    [
      'a discount that is switched off',
      { is_discount: '0', discount_percent: '5' },
      merchant,
      1000,
      {},
    ],
    [
      'VAT that is only shown',
      { is_vat: '1', is_vat_option: 1 },
      merchant,
      1000,
      { vat_percent_format: '10.00', vat_amount: 0 },
    ],
    [
      'the rates of a store replace all of the merchant, also those that it lacks',
      { is_vat: '1', isServiceCharge: '0' },
      { ...merchant, employee_info: store, store_info: { service_charge: '5', vat_percent: '' } },
      1050,
      { vat_percent: 0, vat_percent_format: '', exchange_rate: 0, total_in_exchage_format: '' },
    ],
    [
      'a total above the last tier has its rate; the outlet has no other discount',
      { ...inScheme, is_discount: '1', discount_percent: '50' },
      withScheme(['0', '400', '2'], ['400', '800', '5']),
      950,
      { discount_percent: 5, is_discount_by_fully_payment: 0 },
    ],
  ])('%s', (_, outlet, data, due, expected) => {
    const { normal, inFull } = invoiceForms(sale([line('1', 1000)], outlet), data);
    // The amounts are unrounded floating-point numbers, so an exact comparison could fail on the
    // last digits.
    expect(normal.amounts.amount_due).toBeCloseTo(due, 9);
    expect(normal.amounts).toMatchObject(expected);
    // Neither the line nor a tier in these cases has a rate for payment in full, so there must be
    // no second form.
    expect(inFull).toBeUndefined();
  });

  it('have a fee without a share where discounts leave no more than a trace of the lines', () => {
    // In floating point this is slightly more than 3.3, so a tiny positive amount is left after
    // the discount. A share of 50 in it would be an absurdly large percentage.
    const sub_amount = 3 * 1.1;
    const record = sale([line('1', sub_amount, 3.3)], { ...charged, credit_term_id: 2 });
    const { amounts } = invoiceForms(record, merchant).normal;
    // Makes sure that the remainder is really there; at exactly 0 the test would cover a different
    // case.
    expect(amounts.total).toBeGreaterThan(0);
    expect(amounts.credit_term_fee).toMatchObject({
      credit_term_amount: 50,
      credit_term_percent: 0,
    });
  });

  it('are all 0 without a line', () => {
    // Without lines the outlet's settings are ignored altogether. Otherwise the discount of 5
    // would make the net sales negative, and the fixed fee of 50 would be due for nothing.
    const outlet = { ...charged, credit_term_id: 2, is_discount: 1, discount_amount: '5' };
    const { amounts } = invoiceForms(sale([], outlet), merchant).normal;
    expect(amounts).toMatchObject({ discount_amount: 0, amount_due: 0, vat_amount: 0 });
    expect(amounts.credit_term_fee).toMatchObject({ id: '', credit_term_amount: 0, date_due: '' });
  });
});

describe('a payment in full', () => {
  it('has the higher rate of the scheme, and all charges on what is left', () => {
    const data = withScheme(['0', '2000', '5', '7']);
    const record = sale([line('1', 1000)], { ...charged, ...inScheme });
    const { normal, inFull } = invoiceForms(record, data);
    expect(normal.amounts.amount_due_format).toBe('1,172.49');
    // The scheme's rate acts on the invoice as a whole, so the lines stay as they are; only a
    // line's own rate changes them.
    expect(inFull?.lines).toEqual(normal.lines);
    // 930 + 93 + 20.46 + 104.346, at 4100 to the local currency.
    expect(inFull?.amounts).toMatchObject({
      discount_amount: 70,
      net_sales: 930,
      credit_term_fee: { credit_term_amount_f: '20.46' },
      amount_due_format: '1,147.806',
      total_in_exchage_format: '4,706,004.60',
    });
  });

  // 1050 reaches the tier from 1000 on; with the line's own rate for payment in full only 990 are left.
  const record = sale([line('1', 600, 0, 60), line('2', 450)], inScheme);
  // The total is looked up in the tiers separately for each form, so the same scheme gives 5 % of
  // 1050, which is 52.5, to one and nothing to the other.
  const data = withScheme(['1000', '9999', '5']);
  const forms = invoiceForms(record, data);

  it('has no discount that its lower total does not reach', () => {
    expect(forms.normal.amounts).toMatchObject({ discount_amount: 52.5, amount_due: 997.5 });
    expect(forms.inFull?.amounts).toMatchObject({
      total: 990,
      discount_percent: 0,
      discount_amount: 0,
      amount_due: 990,
      total_qty: 20,
    });
  });

  it('shows on the invoice of the stored record, which keeps its own lines', () => {
    // The order still holds the line at 600. Only the stored amounts tell that it was paid in
    // full, and from them the line is made again at 540.
    const paidInFull = { ...record, po_amount_info: forms.inFull?.amounts };
    expect(invoicedLines(paidInFull, data)).toMatchObject([
      { amount: 540, amount_format: '540.00', dis_type: 3, discount_info: { discount_amount: 60 } },
      { amount: 450 },
    ]);
    const paidNormally = { ...record, po_amount_info: forms.normal.amounts };
    expect(invoicedLines(paidNormally, data)).toEqual(forms.normal.lines);
  });

  it('stays one in a correction, as long as it covers what is due', () => {
    const scheme = withScheme(['0', '9999', '5', '7']);
    const byScheme = sale([line('1', 1000)], inScheme);
    // A scheme may give the same to everybody, where only a line has a higher rate.
    const equalScheme = withScheme(['0', '9999', '5', '5']);
    // The higher rate comes from a line, from the scheme, or from a line beside a scheme with
    // equal rates. In the last case both forms have a 5 % discount and differ in their totals: 990
    // less 49.5 is 940.5.
    for (const [saved, terms, due] of [
      [record, data, 990],
      [byScheme, scheme, 930],
      [record, equalScheme, 940.5],
    ] as const) {
      // Without the saved visit as third argument there is no agreed form, so the payment received
      // decides.
      const both = invoiceForms(saved, terms);
      const paid = { ...saved, po_amount_info: both.inFull?.amounts };
      expect(reopenedInvoice(paid, both, due, terms)).toBe(both.inFull);
      // One cent too little is enough to fall back to the normal form.
      expect(reopenedInvoice(paid, both, due - 0.01, terms)).toBe(both.normal);
      const normally = { ...saved, po_amount_info: both.normal.amounts };
      // 2000 would cover either form, but a visit that was invoiced normally must not gain the
      // higher discount by being reopened.
      expect(reopenedInvoice(normally, both, 2000, terms)).toBe(both.normal);
    }
  });
});

it('the invoice of a correction holds until a line or the credit term changes', () => {
  const outlet = { ...charged, ...inScheme };
  const record = sale([line('1', 1000)], outlet);
  const agreed = invoiceForms(record, withScheme(['0', '2000', '5', '7']));
  // A download has taken the scheme away and raised the VAT.
  const later = { ...merchant, merchant_info: { vat_percent: '20' } };
  for (const form of ['normal', 'inFull'] as const) {
    const { amounts } = agreed[form]!;
    const saved = { ...record, po_amount_info: amounts };
    // Nothing counts as received here, so the form in full can come back only because it was
    // agreed, not because a payment covers it.
    const reopened = reopenedInvoice(saved, invoiceForms(record, later, saved), 0, later);
    expect(reopened.amounts).toEqual(amounts);
    // For the same total the customer has the same discount.
    const inOtherTerm = { ...record, outlet_info: { ...outlet, credit_term_id: 2 } };
    // Another credit term ends the agreement, and the charges are worked out with the new rates.
    // Total and quantity are unchanged, so the discount of 50, or 70 in full, survives although
    // the scheme is gone.
    expect(invoiceForms(inOtherTerm, later, saved)[form]?.amounts).toMatchObject({
      discount_amount: amounts.discount_amount,
      credit_term_fee: { fixed_amount: '50', date_due: '14-04-2025' },
    });
    const more = sale([line('1', 1000), line('2', 10)], outlet);
    // The extra line changes the total to 1010, so nothing saved may carry over, not even the
    // discount.
    expect(invoiceForms(more, later, saved)).toEqual(invoiceForms(more, later));
  }
});
