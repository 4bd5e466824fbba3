import { hasMembers } from '../../records/keyed';
import type { StoredDataSet } from '../../records/stored-data-set';
import type { ConsignedStock } from '../../records/visit-lookups';
import type { OutletVisit } from '../outlet-visit';

/** What the visited outlet holds on consignment; a delivery settles none of it. */
export function consignedStock(
  { entry, outlet }: Pick<OutletVisit, 'entry' | 'outlet'>,
  { list_consignment }: StoredDataSet,
): ConsignedStock | undefined {
  if (outlet.kind === 'DeliveryOutletInfo') return undefined;
  const stock = list_consignment?.[`_${entry.outlet_id}`];
  return hasMembers(stock?.list_items) ? stock : undefined;
}
