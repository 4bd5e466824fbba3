import { sumOf } from '../../core/text/numbers';
import type { Value } from '../../records/keyed';
import type { SetProduct } from '../../records/schemes';
import type { OrderLine, PricedLine } from '../../records/visit-order';

/** The ordered lines of one set of products, with what they come to together. */
export interface CrossSkuGroup<Line extends PricedLine = OrderLine> {
  id: Value;
  total_qty: number;
  list_item: Line[];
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
export function placesOfLines<Line extends PricedLine>(
  lines: readonly Line[],
  placesOf: PlacesOf,
): (SetPlace & { line: Line })[] {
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
  const linesOfSet = linesBySet(lines, placesOf);
  const setsOfLine = new Map<OrderLine, Value[]>();
  for (const [set, members] of linesOfSet) {
    for (const line of members) {
      const others = setsOfLine.get(line) ?? [];
      setsOfLine.set(line, members.size > 1 ? [...others, set] : others);
    }
  }
  const contested = new Set([...setsOfLine.values()].filter((sets) => sets.length > 1).flat());
  const exclusive = new Set([...setsOfLine.values()].flat().filter((set) => !contested.has(set)));
  const groupsOf = (sets: Set<Value>) =>
    [...sets].map((id) => groupOf(id, [...(linesOfSet.get(id) ?? [])]));
  return { exclusive: groupsOf(exclusive), contested: groupsOf(contested) };
}

/**
 * The other way to group lines: the sets of which every product is there, the largest first. A line belongs to one of
 * them at most, so none are contested.
 */
export function completeSets<Line extends PricedLine>(
  lines: readonly Line[],
  { placesOf, productsOf }: { placesOf: PlacesOf; productsOf: (set: Value) => SetProduct[] },
): CrossSkuGroup<Line>[] {
  const taken = new Set<Line>();
  return [...linesBySet(lines, placesOf)]
    .filter(([set, members]) => members.size === productsOf(set).length)
    .sort(([, a], [, b]) => b.size - a.size)
    .flatMap(([set, members]) => {
      if ([...members].some((line) => taken.has(line))) return [];
      for (const line of members) taken.add(line);
      return groupOf(set, [...members]);
    });
}

/** In the order of the scheme. */
function linesBySet<Line extends PricedLine>(
  lines: readonly Line[],
  placesOf: PlacesOf,
): Map<Value, Set<Line>> {
  const linesOfSet = new Map<Value, Set<Line>>();
  for (const { set, line } of placesOfLines(lines, placesOf)) {
    linesOfSet.set(set, (linesOfSet.get(set) ?? new Set()).add(line));
  }
  return linesOfSet;
}

function groupOf<Line extends PricedLine>(id: Value, list_item: Line[]): CrossSkuGroup<Line> {
  return { id, total_qty: sum(list_item, 'qty'), list_item };
}

export function sum(lines: readonly PricedLine[], member: 'qty' | 'sub_amount'): number {
  return sumOf(lines.map((line) => line[member]));
}
