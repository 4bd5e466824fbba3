/*
 * Builds the discount schemes that are sent out for invoices and products, and works out the
 * percentage that an invoice earns. The invoice schemes and invoiceDiscount read the same table of
 * amounts, so a changed step alters both what is announced and what is granted.
 */
import { keyed } from './keyed.ts';
import { isSoldSingly } from './price-schemes.ts';
import type { Product } from './products.ts';
import { byGroupAndCode, competingSets, isOver, schemeKind } from './scheme-codes.ts';

export const PRODUCT_DISCOUNTS = schemeKind('PD', 71, 'Product discount');
export const OUTLET_DISCOUNTS = schemeKind('OD', 91, 'Invoice discount');

/**
 * An empty fullPayment means that the step has no separate rate for full payment. invoiceDiscount
 * reads the percent by its position, so the order of the members matters.
 */
type Step = readonly [from: number, to: number, percent: number, fullPayment: number | ''];

const BY_QUANTITY: readonly Step[] = [
  [5, 14, 1, ''],
  [15, 39, 2, 3],
  [40, 9999, 3.5, 5],
];
/**
 * Steps must stay in ascending order, since invoiceDiscount takes the last one whose lower bound
 * is reached.
 */
const BY_AMOUNT: readonly Step[] = [
  [50, 199.99, 1, 1.5],
  [200, 999.99, 2, 3],
  [1000, 999999, 4, 5.5],
];

export function buildDiscountSchemes(products: readonly Product[], today: Date) {
  // Each product scheme takes every third product, shifted by its code's id: id 4 takes indexes 2,
  // 5, 8 and so on. The id must therefore be numeric, as NaN would match no product.
  return {
    list_outlet_discount_scheme_group: keyed(OUTLET_DISCOUNTS.groups),
    list_outlet_discount_scheme_code: keyed(OUTLET_DISCOUNTS.codes),
    list_outlet_discount_scheme: byGroupAndCode(OUTLET_DISCOUNTS, today, (code) => ({
      list: keyed(
        BY_AMOUNT.map(([from, to, percent, fullPayment], index) => ({
          id: `${code.id}${index + 1}`,
          value_from: String(from),
          value_to: String(to),
          is_by_amount: '1',
          list: [rate(percent, fullPayment)],
        })),
      ),
    })),
    list_product_discount_scheme_group: keyed(PRODUCT_DISCOUNTS.groups),
    list_product_discount_scheme_code: keyed(PRODUCT_DISCOUNTS.codes),
    list_product_discount_scheme: byGroupAndCode(PRODUCT_DISCOUNTS, today, (code) => ({
      list: keyed(
        products
          .filter((_, index) => (index + Number(code.id)) % 3 === 0)
          .map((product, index) => {
            // The index here counts the filtered products, so tiers by amount and by quantity
            // alternate within a scheme. The extra 9 keeps the tiers for single pieces apart: code
            // 4 and product 12 give 4121 for the first normal tier and 41291 for the first single
            // one.
            const id = `${code.id}${product.id}`;
            return {
              id: product.id,
              code: product.code,
              name: product.name,
              list: keyed(discountTiers(id, index % 2 === 0)),
              list_ea: isSoldSingly(product) ? keyed(discountTiers(`${id}9`, false)) : {},
            };
          }),
      ),
    })),
    list_product_discount_scheme_cross: byGroupAndCode(PRODUCT_DISCOUNTS, today, (code) => ({
      list: keyed(
        competingSets(products, 5, 2).map((set) => ({
          id: set.id,
          list_item: keyed(set.products.map(({ id, code, name }) => ({ id, code, name }))),
          list_discount: keyed(discountTiers(`${code.id}${set.id}7`, set.id === '2')),
          list_discount_ea: keyed(discountTiers(`${code.id}${set.id}8`, false)),
        })),
      ),
    })),
  };
}

/** What an outlet's scheme grants on an invoice, in per cent. */
export function invoiceDiscount(code: string, total: number): number {
  const scheme = OUTLET_DISCOUNTS.codes.find(({ id }) => id === code);
  if (!scheme || isOver(scheme)) return 0;
  // A total of 250 reaches the steps from 50 and 200, and the later one grants 2. Below 50 nothing
  // is granted, and upper bounds are not checked, so totals above the last step still get 4. The
  // rate for full payment plays no part.
  return BY_AMOUNT.filter(([from]) => total >= from).at(-1)?.[2] ?? 0;
}

function discountTiers(id: string, byAmount: boolean) {
  const steps = byAmount ? BY_AMOUNT : BY_QUANTITY;
  return steps.map(([from, to, percent, fullPayment], index) => ({
    id: `${id}${index + 1}`,
    value_from: String(from),
    value_to: String(to),
    is_by_amount: byAmount ? '1' : '0',
    is_by_qty: byAmount ? '0' : '1',
    ...rate(percent, fullPayment),
  }));
}

/**
 * The step of 2 with 3 for full payment gives '2', '1' and '3'; one without such a rate gives '0'
 * and an empty text in the last two.
 */
function rate(percent: number, fullPayment: number | '') {
  return {
    discount_value: String(percent),
    is_full_pay: fullPayment === '' ? '0' : '1',
    discount_value_full_pay: String(fullPayment),
  };
}
