import type { PricedLine } from './visit-order';

/** A step from a line's price to what it costs, under the name of its label. */
export interface LineAmount {
  label: 'discount' | 'vat' | 'amount';
  percent?: string;
  amount: string;
}

/** The discount and the VAT of a line, and what they leave, as stored; a line without them has no steps. */
export function lineAmounts(line: PricedLine): LineAmount[] {
  const { is_discount, discount_info, is_vat, vat_info } = line;
  const steps: LineAmount[] = [];
  if (is_discount === 1) {
    const { discount_percent_format: percent, discount_amount_format: amount } = discount_info;
    steps.push({ label: 'discount', percent, amount });
  }
  if (is_vat === 1) {
    const { vat_percent_format: percent, vat_amount_format: amount } = vat_info;
    steps.push({ label: 'vat', percent, amount });
  }
  return steps.length ? [...steps, { label: 'amount', amount: line.amount_format }] : [];
}
