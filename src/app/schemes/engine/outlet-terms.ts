import { placeMember, type OutletRecordKind, type PlaceField } from '../../records/place-names';
import type { OutletSchemeKeys } from '../../records/places';
import type { SchemeKeys } from '../../records/select-scheme';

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

export function outletTerms(record: object, kind: OutletRecordKind): OutletTerms {
  const member = (field: PlaceField) => placeMember(record, field, kind);
  const id = (field: PlaceField) => Number.parseInt(String(member(field)), 10) || 0;
  const name = member('name');
  const keys = record as OutletSchemeKeys;
  return {
    name: typeof name === 'string' ? name : '',
    domestic_trade_id: id('domestic_trade_id'),
    credit_term_group_id: id('credit_term_group_id'),
    credit_term_id: id('credit_term_id'),
    price: [keys.price_scheme_group_id, keys.price_scheme_code_id],
    offer: [member('item_promotion_group_id'), member('gratis_chart_id')],
    product_discount: [keys.product_discount_scheme_group, keys.product_discount_scheme_code],
    outlet_discount: [keys.outlet_discount_scheme_group, keys.outlet_discount_scheme_code],
  };
}
