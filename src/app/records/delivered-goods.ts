/*
 * Builds, reads and changes the goods handed over of one purchase order, held in maps under "_"
 * and an id. A delivery starts empty or, with `fullDelivery`, from what is open. `deliveredAt` and
 * `withDelivered` then take the same kind of place, whose `status` picks the map and, except for a
 * product, the group inside it. A change gives a new object and leaves the given one as it was, so
 * the caller has to keep the result.
 */
import { isGiven } from '../core/text/numbers';
import type { DeliveredGoods, DeliveredLine, OrderedGoods, ServerCrossSkuItem } from './delivery';
import { isOpen, type GoodsOfOrder } from './goods-of-order';
import { hasMembers, type Keyed, type Value } from './keyed';

export function nothingDelivered(): DeliveredGoods {
  return { list_items: {}, list_gratis: {}, list_redemption: {}, list_gratis_cross_sku: {} };
}

/** Whether something was entered. A return and the free goods of a set count by their group, which stays. */
export function hasEntries({ list_gratis, ...others }: DeliveredGoods): boolean {
  // `list_gratis` is opened one level deeper than the other maps: its groups hold nothing but
  // lines, so a group left as `{ _7: {} }` after its last line was taken out counts as nothing.
  return [...Object.values(list_gratis), ...Object.values(others)].some(hasMembers);
}

/** All that is open, each with its whole `qty`, whatever was delivered before. */
export function fullDelivery({ lines, sets, returns }: GoodsOfOrder): DeliveredGoods {
  const free = lines
    .map(({ line: { id: pro_id }, free }) => {
      const won = free.filter(({ id }) => id);
      // The group key and `pro_id` both name the line that has won the goods, which is how
      // `deliveredAt` finds them again. A line without open free goods gets no group.
      return [`_${pro_id}`, openOf(won, () => ({ unit: '', pro_id }))] as const;
    })
    .filter(([, won]) => Object.keys(won).length);
  return {
    list_items: openOf(
      lines.map(({ line }) => line),
      ({ unit }) => ({ unit }),
    ),
    list_gratis: Object.fromEntries(free),
    list_redemption: byId(
      returns.map(({ lines, ...product }) => ({ ...product, list_redemption: openOf(lines) })),
    ),
    list_gratis_cross_sku: byId(
      sets.map(({ id, products, free }) => ({
        id,
        list_sku: byId(products),
        list_gratis: openOf(free, () => ({ merge_id: id })),
      })),
    ),
  };
}

function openOf<Goods extends OrderedGoods>(
  goods: readonly Goods[],
  more: (entry: Goods) => Partial<DeliveredLine> = () => ({}),
): Keyed<DeliveredLine> {
  // The entries are cut down to what a delivery needs; `qty_in` and `qty_out` stay behind with the
  // order.
  const open = goods.filter(isOpen);
  return byId(
    open.map((entry) => {
      const { id, code, name, qty } = entry;
      return { id, code, name, qty, ...more(entry) };
    }),
  );
}

function byId<T extends { id: Value }>(list: readonly T[]): Keyed<T> {
  // The "_" also keeps the order of the list: an object puts bare whole numbers first and sorts
  // them, so 12 and 7 would come back as 7 and 12. Of two entries with the same id the later one
  // stays.
  return Object.fromEntries(list.map((entry) => [`_${entry.id}`, entry]));
}

/** Goods of an outlet's order, with what tells where their quantity belongs. */
export type DeliveredPlace =
  | { status: 'product'; data: OrderedGoods & { unit?: string } }
  | { status: 'gratis'; data: OrderedGoods & { pro_id?: Value } }
  | {
      status: 'r_and_o';
      data: OrderedGoods;
      /** The product. */
      sku_info: { id: Value; code: string; name: string };
    }
  | {
      status: 'gratis_cross_sku';
      data: OrderedGoods & { merge_id?: Value };
      /** The products of the set. */
      list_sku: readonly ServerCrossSkuItem[];
    };

/** What is handed over of some goods; undefined while nothing is entered. */
export function deliveredAt(
  delivered: DeliveredGoods,
  place: DeliveredPlace,
): DeliveredLine | undefined {
  const { list_items, list_gratis, list_redemption, list_gratis_cross_sku } = delivered;
  const key = `_${place.data.id}`;
  switch (place.status) {
    case 'product':
      return list_items[key];
    case 'gratis':
      return list_gratis[`_${place.data.pro_id}`]?.[key];
    case 'r_and_o':
      return list_redemption[`_${place.sku_info.id}`]?.list_redemption[key];
    case 'gratis_cross_sku':
      return list_gratis_cross_sku[`_${place.data.merge_id}`]?.list_gratis[key];
  }
}

/** The same delivery with another quantity of some goods. An empty one takes them out, but not their group. */
export function withDelivered(
  delivered: DeliveredGoods,
  place: DeliveredPlace,
  qty: Value,
): DeliveredGoods {
  // Clearing what was not entered must not make a group: an empty group of a return or a set has
  // members of its own, and `hasEntries` would count it.
  if (!isGiven(qty) && !deliveredAt(delivered, place)) return delivered;
  const { id, code, name } = place.data;
  const line = (more?: Partial<DeliveredLine>) =>
    isGiven(qty) ? { id, code, name, unit: '', qty, ...more } : undefined;
  const { list_items, list_gratis, list_redemption, list_gratis_cross_sku } = delivered;
  switch (place.status) {
    case 'product': {
      const { unit = '' } = place.data;
      return { ...delivered, list_items: withEntry(list_items, id, line({ unit })) };
    }
    case 'gratis': {
      const { pro_id } = place.data;
      const key = `_${pro_id}`;
      const won = withEntry(list_gratis[key] ?? {}, id, line({ pro_id }));
      return { ...delivered, list_gratis: { ...list_gratis, [key]: won } };
    }
    case 'r_and_o': {
      // `code` and `name` are those of the product here, for a new group. `line()` still takes
      // those of the returned goods from outside this block.
      const { id: group, code, name } = place.sku_info;
      const key = `_${group}`;
      const known = list_redemption[key] ?? { id: group, code, name, list_redemption: {} };
      const changed = { ...known, list_redemption: withEntry(known.list_redemption, id, line()) };
      return { ...delivered, list_redemption: { ...list_redemption, [key]: changed } };
    }
    case 'gratis_cross_sku': {
      const { merge_id = '' } = place.data;
      const key = `_${merge_id}`;
      // The products of the set are taken from the place just once, when its group is made; later
      // changes keep those already there.
      const known = list_gratis_cross_sku[key] ?? {
        id: merge_id,
        list_sku: byId(place.list_sku),
        list_gratis: {},
      };
      const changed = {
        ...known,
        list_gratis: withEntry(known.list_gratis, id, line({ merge_id })),
      };
      return {
        ...delivered,
        list_gratis_cross_sku: { ...list_gratis_cross_sku, [key]: changed },
      };
    }
  }
}

function withEntry(
  map: Keyed<DeliveredLine>,
  id: Value,
  line: DeliveredLine | undefined,
): Keyed<DeliveredLine> {
  const { [`_${id}`]: _, ...others } = map;
  // An entry that is replaced keeps its position in the map, as its key is already there when the
  // new line is put in.
  return line ? { ...map, [`_${id}`]: line } : others;
}
