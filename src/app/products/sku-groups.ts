import type { Chip } from '../core/ui/chips';
import { entries } from '../records/keyed';
import type { StoredDataSet } from '../records/stored-data-set';

/** The merchant's product groups after the choice of all. The first colour is never given to a group. */
export function skuGroupChips(
  { sku_group }: StoredDataSet,
  all: string,
  list_color_sku_group: readonly string[],
): Chip[] {
  const colours = list_color_sku_group.slice(1);
  const groups = entries(sku_group).map(([, { id, name }], index) => ({
    value: String(id),
    text: name,
    colour: `#${colours[index % colours.length]}`,
  }));
  return [{ value: '', text: all }, ...groups];
}
