import { amountOf, sumOf, withoutResidue } from '../core/text/numbers';
import { hasMembers, type Keyed, type Value } from './keyed';
import type { VisitRecord } from './visit';
import type { ConsignedProduct, ConsignedStock } from './visit-lookups';

/**
 * What the visits on this phone have settled of their outlets' consigned goods, until the server has them: the
 * consigned quantities of the data set do not know of it yet. Outlets are under "_" and their id.
 */
export type ConsignmentLedger = Keyed<{
  id: string;
  /** Under "_" and the visit's `taskCheckID`. */
  list?: Keyed<ConsignmentLedgerEntry>;
}>;

export interface ConsignmentLedgerEntry {
  sale_csm: VisitRecord['sale_consignment'];
  return_csm: VisitRecord['return_consignment'];
}

type Settled = Pick<VisitRecord, 'id_outlet' | 'taskCheckID'> &
  Partial<Pick<VisitRecord, 'sale_consignment' | 'return_consignment'>>;

/**
 * How much of each product the other visits to an outlet have settled, under "_" and its id. The visit that is
 * corrected does not count.
 */
export function settledByOthers(
  ledger: ConsignmentLedger | undefined,
  id_outlet: string,
  last_id_checkedTask: Value,
): Keyed<number> {
  const settled: Keyed<number> = {};
  for (const [key, visit] of Object.entries(ledger?.[`_${id_outlet}`]?.list ?? {})) {
    if (key === `_${last_id_checkedTask}`) continue;
    for (const { id, qty } of linesOf(visit)) {
      settled[`_${id}`] = (settled[`_${id}`] ?? 0) + amountOf(qty);
    }
  }
  return settled;
}

/** What is left of a quantity after some of it was settled. Below 0 when it was more than there is. */
export function consignmentBalance(qty: Value, ...settled: (Value | undefined)[]): number {
  return withoutResidue(amountOf(qty) - sumOf(settled));
}

/** Whether a record is in the ledger. */
export function hasSettled({ sale_consignment, return_consignment }: Partial<Settled>): boolean {
  return hasMembers(sale_consignment) || hasMembers(return_consignment);
}

/** The ledger with what a visit has settled now; a visit that settles nothing any more has no entry. */
export function withSettlement(
  ledger: ConsignmentLedger | undefined,
  visit: Settled,
): ConsignmentLedger {
  const { id_outlet, taskCheckID, sale_consignment = {}, return_consignment = {} } = visit;
  const entry = { sale_csm: sale_consignment, return_csm: return_consignment };
  if (!linesOf(entry).length) return withoutSettlement(ledger, visit);
  const list = { ...ledger?.[`_${id_outlet}`]?.list, [`_${taskCheckID}`]: entry };
  return { ...ledger, [`_${id_outlet}`]: { id: id_outlet, list } };
}

/** The ledger without a visit that was deleted, or that the server has. */
export function withoutSettlement(
  ledger: ConsignmentLedger = {},
  { id_outlet, taskCheckID }: Settled,
): ConsignmentLedger {
  const outlet = ledger[`_${id_outlet}`];
  if (!outlet?.list) return ledger;
  const { [`_${taskCheckID}`]: _, ...list } = outlet.list;
  return { ...ledger, [`_${id_outlet}`]: { ...outlet, list } };
}

/** The outlet's consigned goods once the server has a visit. What is at 0 or below is not lowered further. */
export function stockAfterSettlement(stock: ConsignedStock, visit: Settled): ConsignedStock {
  const { sale_consignment = {}, return_consignment = {} } = visit;
  const list_items: Keyed<ConsignedProduct> = { ...stock.list_items };
  for (const { id, qty } of linesOf({
    sale_csm: sale_consignment,
    return_csm: return_consignment,
  })) {
    const product = list_items[`_${id}`];
    if (product && amountOf(product.qty) > 0) {
      list_items[`_${id}`] = { ...product, qty: consignmentBalance(product.qty, qty) };
    }
  }
  return { ...stock, list_items };
}

function linesOf({ sale_csm, return_csm }: ConsignmentLedgerEntry) {
  return [...Object.values(sale_csm), ...Object.values(return_csm)];
}
