import type { Value } from '../../records/keyed';
import type { OrderLine } from '../../records/visit-order';

/** The ordered lines of one set of products, with what they come to together. */
export interface CrossSkuGroup {
  id: Value;
  total_qty: number;
  list_item: OrderLine[];
}

/** A place of a product in a set; places are numbered in the order in which the scheme holds them. */
export interface SetPlace {
  at: number;
  set: Value;
}

export type PlacesOf = (product: Value) => readonly SetPlace[];

const indexes = new WeakMap<object, Map<string, SetPlace[]>>();

/**
 * Finds a product's sets without a walk through the merchant's. The index is made once for each
 * downloaded collection of sets.
 */
export function placesIn(
  collection: object,
  walk: () => Iterable<readonly [product: Value, set: Value | undefined]>,
): PlacesOf {
  let index = indexes.get(collection);
  if (!index) {
    index = new Map();
    let at = 0;
    for (const [product, set] of walk()) {
      if (set === undefined) continue;
      const places = index.get(String(product)) ?? [];
      places.push({ at: at++, set });
      index.set(String(product), places);
    }
    indexes.set(collection, index);
  }
  const found = index;
  return (product) => found.get(String(product)) ?? [];
}

/** The places of the lines as the scheme holds them, whatever the order in which the lines were taken. */
export function placesOfLines(
  lines: readonly OrderLine[],
  placesOf: PlacesOf,
): (SetPlace & { line: OrderLine })[] {
  return lines
    .flatMap((line) => placesOf(line.id).map(({ at, set }) => ({ at, set, line })))
    .sort((a, b) => a.at - b.at);
}

/**
 * Groups the lines by the sets of which at least two products are ordered. Sets that share a line cannot
 * all apply: they are contested.
 */
export function groupLines(
  lines: readonly OrderLine[],
  placesOf: PlacesOf,
): { exclusive: CrossSkuGroup[]; contested: CrossSkuGroup[] } {
  const linesOfSet = new Map<Value, Set<OrderLine>>();
  const setsOfLine = new Map<OrderLine, Value[]>();
  for (const { set, line } of placesOfLines(lines, placesOf)) {
    linesOfSet.set(set, (linesOfSet.get(set) ?? new Set()).add(line));
    setsOfLine.set(line, []);
  }
  for (const [set, members] of linesOfSet) {
    if (members.size > 1) for (const line of members) setsOfLine.get(line)?.push(set);
  }
  const contested = new Set([...setsOfLine.values()].filter((sets) => sets.length > 1).flat());
  const exclusive = new Set([...setsOfLine.values()].flat().filter((set) => !contested.has(set)));
  const groupOf = (id: Value) => {
    const list_item = [...(linesOfSet.get(id) ?? [])];
    return { id, total_qty: sum(list_item, 'qty'), list_item };
  };
  return { exclusive: [...exclusive].map(groupOf), contested: [...contested].map(groupOf) };
}

export function sum(lines: readonly OrderLine[], member: 'qty' | 'sub_amount'): number {
  return lines.reduce((total, line) => total + line[member], 0);
}
