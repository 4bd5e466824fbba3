import type { VisitEntryParams } from '../check-in/visit-entry';
import { placeMember, type OutletRecordKind } from '../records/place-names';
import { outletKey } from '../records/places';
import type { StoredDataSet } from '../records/stored-data-set';
import { outletRecordKind, outletTerms, type OutletTerms } from '../schemes/engine/outlet-terms';

/** The outlet of a visit: its record, whichever kind that is, and what it says about prices. */
export interface VisitedOutlet {
  record: object;
  kind: OutletRecordKind;
  terms: OutletTerms;
  /** Only its materials are audited. */
  isPosm: boolean;
}

export function visitedOutlet(
  entry: VisitEntryParams,
  { data_outlet }: StoredDataSet,
): VisitedOutlet {
  const kind = outletRecordKind(entry);
  const record = recordOf(entry, kind, data_outlet?.[outletKey(entry.outlet_id)]);
  const isPosm = kind !== 'DeliveryOutletInfo' && String(placeMember(record, 'type', kind)) === '1';
  return { record, kind, terms: outletTerms(record, kind), isPosm };
}

function recordOf(
  { info, outlet_info, is_edit_po }: VisitEntryParams,
  kind: OutletRecordKind,
  stored: object = {},
): object {
  if (kind === 'DeliveryOutletInfo') return outlet_info ?? {};
  // It has the position of the check-in. With a purchase order, what the opener holds is the order.
  return is_edit_po === 1 ? stored : info;
}
