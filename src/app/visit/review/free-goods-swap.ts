import { convertObject } from '../../core/text/copy';
import { amountOf } from '../../core/text/numbers';
import { valuesOf, type Keyed } from '../../records/keyed';
import type { MoneyText } from '../../records/money-text';
import type { FreeItem, OfferItemAlternative } from '../../records/schemes';
import type { VisitRecord } from '../../records/visit';
import type { CrossSkuFreeGoodsEntry } from '../../records/visit-order';
import type { FreeItemPlace } from '../../sales/record-section';

export function freeItemAt(record: VisitRecord, { line, item }: FreeItemPlace) {
  return freeItems(record, line)[item];
}

/**
 * The same record with another item in the place of a free one. The quantity stays, and what was there before can
 * be taken back.
 */
export function withSwap(
  record: VisitRecord,
  place: FreeItemPlace,
  { id, code, name }: OfferItemAlternative,
  money: MoneyText,
): VisitRecord {
  const before = freeItemAt(record, place);
  if (!before) return record;
  const { [`_${id}`]: _, ...others } = before.list_attach_item_change ?? {};
  const earlier = { id: before.id, code: before.code, name: before.name };
  const item: FreeItem = {
    ...before,
    ...{ id, code, name },
    qty_format: money(before.qty),
    list_attach_item_change: { ...others, [`_${before.id}`]: earlier },
  };
  const changed = convertObject(record);
  // The order line names its free items as well.
  const { list_gratis, list_gratis_before_cross } = changed.order[place.line] ?? {};
  for (const list of [freeItems(changed, place.line), list_gratis, list_gratis_before_cross]) {
    const items = list as Keyed<FreeItem> | undefined;
    if (items?.[place.item]?.id === before.id) items[place.item] = item;
  }
  return changed;
}

/** As they are saved: free items of a set that have become the same are one. */
export function joinedFreeItems(
  sets: Keyed<CrossSkuFreeGoodsEntry>,
  money: MoneyText,
): Keyed<CrossSkuFreeGoodsEntry> {
  const joined = Object.entries(sets).map(([key, set]) => {
    const list: Keyed<FreeItem> = {};
    for (const item of valuesOf(set.list_gratis.list)) {
      const same = list[`_${item.id}`];
      const qty = amountOf(same?.qty) + amountOf(item.qty);
      list[`_${item.id}`] = same ? { ...same, qty, qty_format: money(qty) } : item;
    }
    return [key, { ...set, list_gratis: { ...set.list_gratis, list } }];
  });
  return Object.fromEntries(joined);
}

function freeItems(record: VisitRecord, line: string): Keyed<FreeItem> {
  const tier =
    record.gratis_item_cross_sku[line]?.list_gratis ??
    record.gratis_item[`_${record.order[line]?.['id']}`]?.item;
  return (tier?.list ?? {}) as Keyed<FreeItem>;
}
