import { noCreditTerm } from './credit-term-fee';
import type { ServerCrossSkuSet, ServerInvoice, ServerInvoiceLine } from './delivery';
import type { TextSwitch } from './flags';
import type { InvoiceAmounts } from './invoice-amounts';
import { valuesOf, type Collection } from './keyed';
import { invoicedLines } from './payment-in-full';
import type { FreeItem } from './schemes';
import type { StoredDataSet } from './stored-data-set';
import type { EditedPurchaseOrder } from './visit';
import type { CrossSkuFreeGoodsEntry, OrderLine } from './visit-order';

/**
 * A purchase order with the lines, the sets and the amounts that its edit has given it. Nothing of them was delivered
 * yet, and the lines are counted as they were edited. Returns stay as they were ordered.
 */
export function withEdit(
  invoice: ServerInvoice,
  edit: EditedPurchaseOrder,
  data: StoredDataSet,
): ServerInvoice {
  const amounts = edit.po_amount_info;
  return {
    ...invoice,
    list_items: invoicedLines(edit, data).map(editedLine),
    list_gratis_cross_sku: valuesOf(edit.gratis_item_cross_sku)
      .filter(({ id }) => id)
      .map(editedSet),
    // Also when nothing is left to pay.
    inv_amount: amounts?.amount_due ?? invoice.inv_amount,
    inv_sub_amount: amounts?.total || invoice.inv_sub_amount,
    // A row for what leads from this total to what is due, and for nothing else.
    inv_vat_by: amounts ? switchFor(amounts.vat_amount) : invoice.inv_vat_by,
    inv_vat_amount: amounts?.vat_amount || invoice.inv_vat_amount,
    inv_vat_percent: amounts?.vat_percent || invoice.inv_vat_percent,
    inv_discount_by: amounts ? switchFor(amounts.discount_amount) : invoice.inv_discount_by,
    inv_discount_amount_all: amounts?.discount_amount || invoice.inv_discount_amount_all,
    inv_discount_percent: amounts?.discount_percent || invoice.inv_discount_percent,
    ...(amounts && chargesOf(amounts)),
  };
}

function chargesOf({
  service_charge_percent,
  service_charge_amount,
  credit_term_fee,
}: InvoiceAmounts) {
  // Some stored edits lack it.
  const term = { ...noCreditTerm, ...credit_term_fee };
  return {
    inv_SC_percent: service_charge_percent,
    inv_SC_amount: service_charge_amount,
    inv_creditTerm_percent: term.credit_term_percent,
    inv_creditTerm_amount: term.credit_term_amount,
    ct_code: String(term.code),
  };
}

function switchFor(amount: number): TextSwitch {
  return amount ? '1' : '';
}

function editedLine(line: OrderLine): ServerInvoiceLine {
  const { id, code, name, unit, price, qty, sub_amount, amount, is_EA, is_discount } = line;
  const { is_order, is_vat, price_before_cross, id_price_scheme_cross_sku } = line;
  const { discount_info, vat_info } = line;
  const discount_amount = discount_info.discount_amount || '';
  return {
    ...{ id, code, name, unit, price, qty, sub_amount, amount, is_EA, is_discount },
    ...{ is_order, is_vat, price_before_cross, id_price_scheme_cross_sku },
    ean_code: line.ean,
    qty_in: qty,
    qty_out: '',
    discount_amount,
    discount_amount_all: discount_amount,
    discount_percent: discount_info.discount_percent || '',
    discount_status_id: is_discount || '',
    vat_amount: vat_info.vat_amount || '',
    vat_percent: vat_info.vat_percent || '',
    list_gratis: freeGoods(line.list_gratis, { pro_id: id }),
  };
}

function editedSet({ id, list_items, list_gratis }: CrossSkuFreeGoodsEntry): ServerCrossSkuSet {
  return {
    id,
    list_sku: valuesOf(list_items).map((product) => ({
      id: product.id,
      code: product.code ?? '',
      name: product.name ?? '',
      ean_code: '',
      merge_id: id,
    })),
    list_gratis: freeGoods(list_gratis.list, { merge_id: id }),
  };
}

/** With the line or the set that has won them. */
function freeGoods<Winner extends object>(items: Collection<FreeItem> | undefined, winner: Winner) {
  return valuesOf(items)
    .filter(({ id }) => id)
    .map(({ id, code, name, qty }) => ({
      id,
      code,
      name,
      qty,
      qty_in: qty,
      qty_out: '',
      ...winner,
    }));
}
