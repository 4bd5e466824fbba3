import { AppState } from '../../core/state/app-state';
import { numberOf } from '../../core/text/numbers';
import type { Value } from '../../records/keyed';
import type { OpenCreditNote, ReturnableProduct, ReturnReason } from '../../records/visit-lookups';

/** What goes back of a product lowers the balance of its credit notes. */
export function lowerBalances(product: ReturnableProduct, qty: Value): void {
  for (const note of notesOf(product)) {
    note.qty_balance = numberOf(note.qty_balance) - numberOf(qty);
  }
}

/**
 * The credit note that limits what goes back of a product, if any does. The quantity that the visit has already
 * is free again while it is edited.
 */
export function openCreditNote(
  product: ReturnableProduct,
  qty: Value = 0,
): OpenCreditNote | undefined {
  const { merchant_info, sale_info } = AppState.dataInfo ?? {};
  const codes = [merchant_info?.api_code, sale_info?.api_code, product.pro_api_code];
  if (codes.includes('')) return undefined;
  if (qty !== 0) lowerBalances(product, -numberOf(qty));
  return notesOf(product).at(-1);
}

/** Only what has a code of its own is checked against the balance. */
export function exceeds(qty: string, note: OpenCreditNote | undefined, { api_code }: ReturnReason) {
  if (!note || api_code === '' || note.qty_balance === '') return false;
  return numberOf(qty) > numberOf(note.qty_balance);
}

function notesOf({ pro_api_code }: ReturnableProduct): OpenCreditNote[] {
  const notes = Object.values(AppState.temp_credit_note.list_items ?? {});
  return notes.filter(({ api_code }) => api_code === pro_api_code);
}
