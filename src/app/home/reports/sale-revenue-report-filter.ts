import type { SaleRevenueReportFilter } from '../../core/state/hand-over';
import { hasMembers, type Empty, type Keyed } from '../../records/keyed';

/** The boxes of one list: its own "all" and the single entries, which may be ticked together. */
export interface Ticks {
  all: boolean;
  ids: ReadonlySet<string>;
}

export interface SaleRevenueChoice {
  year: number;
  isAmount: boolean;
  groups: Ticks;
  items: Ticks;
}

const nothingSingle: Ticks = { all: true, ids: new Set() };

/** The boxes as the menu opens with them: the last searched filter, or everything in quantities. */
export function choiceOf(filter: SaleRevenueReportFilter | Empty): Omit<SaleRevenueChoice, 'year'> {
  if (!hasMembers(filter)) {
    return { isAmount: false, groups: nothingSingle, items: nothingSingle };
  }
  return {
    isAmount: filter.type_value === 1,
    groups: { all: filter.items_group_all === 1, ids: idsOf(filter.items_group) },
    items: { all: filter.is_all_items === 1, ids: idsOf(filter.items) },
  };
}

/** A tap on a single box: "all" is ticked exactly when no single one is. */
export function toggled({ ids }: Ticks, id: string): Ticks {
  const after = new Set(ids);
  if (!after.delete(id)) after.add(id);
  return { all: after.size === 0, ids: after };
}

/** The chosen groups and SKUs are in the order of their lists. */
export function filterOf(
  { year, isAmount, groups, items }: SaleRevenueChoice,
  listed: { groups: readonly string[]; items: readonly string[] },
): SaleRevenueReportFilter {
  return {
    search_year_id: year,
    year_id: year,
    items_group_all: groups.all ? 1 : '',
    is_all_items: items.all ? 1 : '',
    type_value: isAmount ? 1 : 2,
    items_group: ticked(groups, listed.groups),
    items: ticked(items, listed.items),
  };
}

function idsOf(chosen: Keyed<{ id: string }> = {}): ReadonlySet<string> {
  return new Set(Object.values(chosen).map(({ id }) => id));
}

function ticked({ ids }: Ticks, listed: readonly string[]): Keyed<{ id: string }> {
  return Object.fromEntries(listed.filter((id) => ids.has(id)).map((id) => [`_${id}`, { id }]));
}
