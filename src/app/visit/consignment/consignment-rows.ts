import { format_number_money } from '../../core/state/format-number-money';
import { amountOf } from '../../core/text/numbers';
import { consignmentBalance } from '../../records/consignment-ledger';
import type { Keyed } from '../../records/keyed';
import type { VisitSections } from '../../records/visit';
import type { ConsignedProduct, ConsignedStock } from '../../records/visit-lookups';

/** The lines of a visit under "_" and the product's id. */
export type SettledLines = Pick<VisitSections, 'sale_consignment' | 'return_consignment'>;

/** A consigned product with what the visit settles of it, and what is left. */
export interface ConsignmentRow {
  id: string;
  /** Its quantity is what the other visits have left. */
  product: ConsignedProduct & { qty: number };
  /** Money texts; empty where the visit has none. */
  qty_sale_formate: string;
  qty_return_formate: string;
  qty_formate: string;
}

export function consignmentRows(
  { list_items }: ConsignedStock,
  settledByOthers: Keyed<number>,
  { sale_consignment, return_consignment }: SettledLines,
): ConsignmentRow[] {
  return Object.entries(list_items).map(([key, product]) => {
    const qty = consignmentBalance(product.qty, settledByOthers[key]);
    const sale = sale_consignment[key]?.qty;
    const back = return_consignment[key]?.qty;
    return {
      id: product.id,
      product: { ...product, qty },
      qty_sale_formate: settledText(sale),
      qty_return_formate: settledText(back),
      qty_formate: format_number_money(consignmentBalance(qty, sale, back)),
    };
  });
}

function settledText(qty: string | undefined): string {
  return amountOf(qty) > 0 ? format_number_money(qty) : '';
}
