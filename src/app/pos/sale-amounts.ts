import { amountOf, numberOf, sumOf } from '../core/text/numbers';
import { creditTermFee, noCreditTerm } from '../records/credit-term-fee';
import { isWholeOne } from '../records/flags';
import type { PosInvoiceAmounts } from '../records/invoice-amounts';
import type { CreditTerm } from '../records/lookups';
import { ownDiscount } from '../records/outlet-discount';
import type { PosSaleLine } from '../records/pos-sale';
import type { SaleTerms } from './sale-terms';

/**
 * What is due for the lines of a van sale, at the merchant's rates. The service charge and the fee of the credit term
 * both count on what the discount leaves, and VAT on all of it.
 */
export function saleAmounts(
  lines: readonly PosSaleLine[],
  { customer, data, money }: SaleTerms,
  term: CreditTerm | undefined,
  day: Date,
): PosInvoiceAmounts {
  const total = sumOf(lines.map(({ amount }) => amount));
  const total_qty = sumOf(lines.map(({ qty }) => qty));
  const { percent, amount: discount_amount } = ownDiscount(total, total_qty, customer);
  const net = total - discount_amount;
  const { service_charge_percent: service, vat_percent: vat } = data.merchant_info ?? {};
  const isServiceCharged = numberOf(customer.isServiceCharge) === 1;
  const service_charge_percent = isServiceCharged ? Math.max(amountOf(service), 0) : 0;
  const service_charge_amount = (net * service_charge_percent) / 100;
  const texts = { fixed: money, free: money };
  const credit_term_fee = term ? creditTermFee(term, net, texts, day) : noCreditTerm;
  const untaxed = net + service_charge_amount + credit_term_fee.credit_term_amount;
  const vat_percent = amountOf(vat);
  const vat_amount = isWholeOne(customer.is_vat) ? (untaxed * vat_percent) / 100 : 0;
  return {
    total,
    discount_percent: percent,
    discount_amount,
    service_charge_percent,
    service_charge_amount,
    credit_term_fee,
    vat_percent,
    vat_amount,
    amount_due: untaxed + vat_amount,
  };
}
