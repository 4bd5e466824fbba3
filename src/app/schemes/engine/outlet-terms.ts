import type { PlainRecord } from '../../records/keyed';
import type { SchemeKeys } from './select-scheme';

/** An outlet comes as the downloaded outlet, with a route-plan task, or with a purchase order. */
export type OutletRecordKind = 'Outlet' | 'RoutePlanTask' | 'DeliveryOutletInfo';

/** What an outlet's record says about prices, whichever kind of record it is. */
export interface OutletTerms {
  name: string;
  /** Ids; 0 is none. */
  domestic_trade_id: number;
  credit_term_group_id: number;
  credit_term_id: number;
  price: SchemeKeys;
  offer: SchemeKeys;
  product_discount: SchemeKeys;
  outlet_discount: SchemeKeys;
}

/** A visit without a task uses the downloaded outlet, also when it edits a purchase order. */
export function outletRecordKind(visit: {
  task_id?: unknown;
  is_edit_po?: unknown;
}): OutletRecordKind {
  if (!visit.task_id) return 'Outlet';
  return visit.is_edit_po === 1 ? 'DeliveryOutletInfo' : 'RoutePlanTask';
}

/** The keys of these schemes have the same names in all records. */
const sameNames = /^(price|product_discount|outlet_discount)_scheme_/;
const prefixedInTask = ['name', 'domestic_trade_id', 'item_promotion_group_id', 'gratis_chart_id'];

/** Reads a member by its plain name: the records of tasks and purchase orders put "p_" before some. */
export function outletMember(record: PlainRecord, kind: OutletRecordKind, name: string): unknown {
  if (kind === 'Outlet' || sameNames.test(name)) return record[name];
  const isPrefixed = kind === 'DeliveryOutletInfo' || prefixedInTask.includes(name);
  return record[isPrefixed ? `p_${name}` : name];
}

export function outletTerms(record: PlainRecord, kind: OutletRecordKind): OutletTerms {
  const member = (name: string) => outletMember(record, kind, name);
  const id = (name: string) => Number.parseInt(String(member(name)), 10) || 0;
  const name = member(kind === 'Outlet' ? 's_name' : 'name');
  return {
    name: typeof name === 'string' ? name : '',
    domestic_trade_id: id('domestic_trade_id'),
    credit_term_group_id: id('credit_term_group_id'),
    credit_term_id: id('credit_term_id'),
    price: [member('price_scheme_group_id'), member('price_scheme_code_id')],
    offer: [member('item_promotion_group_id'), member('gratis_chart_id')],
    product_discount: [
      member('product_discount_scheme_group'),
      member('product_discount_scheme_code'),
    ],
    outlet_discount: [
      member('outlet_discount_scheme_group'),
      member('outlet_discount_scheme_code'),
    ],
  };
}
