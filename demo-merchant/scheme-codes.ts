import type { Validity } from './scheme-dates.ts';
import { ended, running, UNLIMITED } from './scheme-dates.ts';

/**
 * Schemes of every kind are kept in groups, a group holds codes, and an outlet names one group and
 * one code of each kind.
 */
export interface SchemeGroup {
  id: string;
  code: string;
  name: string;
}

export interface SchemeCode extends SchemeGroup {
  /** The group to which the code belongs. */
  g_id: string;
  description: string;
}

export interface SchemeKind {
  groups: readonly SchemeGroup[];
  codes: readonly SchemeCode[];
}

/** Two groups: shops with a running and an unlimited scheme, big buyers with a running and an ended one. */
export function schemeKind(prefix: string, firstId: number, title: string): SchemeKind {
  const groups = [
    { id: String(firstId), code: `${prefix}-SHOP`, name: `${title} for shops` },
    { id: String(firstId + 1), code: `${prefix}-BIG`, name: `${title} for big buyers` },
  ];
  const seasons = [
    ['A', 'this season'],
    ['B', 'all year'],
    ['A', 'this season'],
    ['C', 'last month'],
  ] as const;
  const codes = seasons.map(([letter, season], index) => {
    const group = groups[index < 2 ? 0 : 1] as SchemeGroup;
    return {
      id: String(firstId * 10 + index + 1),
      g_id: group.id,
      code: `${group.code}-${letter}`,
      name: `${group.name}, ${season}`,
      description: season,
    };
  });
  return { groups, codes };
}

function validityOf(code: SchemeCode, today: Date): Validity {
  if (code.code.endsWith('B')) return UNLIMITED;
  return isOver(code) ? ended(today) : running(today);
}

export const isOver = ({ code }: SchemeCode): boolean => code.endsWith('C');

/** The collection that finds a scheme by the keys of an outlet: "_" + group, `list`, "_" + code. */
export function byGroupAndCode<T>(
  { groups, codes }: SchemeKind,
  today: Date,
  build: (code: SchemeCode, validity: Validity) => T,
) {
  return Object.fromEntries(
    groups.map((group) => [
      `_${group.id}`,
      {
        ...group,
        list: Object.fromEntries(
          codes
            .filter((code) => code.g_id === group.id)
            .map((code) => {
              const validity = validityOf(code, today);
              const head = { id: code.id, code: code.code, name: code.name, ...validity };
              return [`_${code.id}`, { ...head, ...build(code, validity) }];
            }),
        ),
      },
    ]),
  );
}

/** Sets of products that are counted together: some articles of one product group. */
export function productSets<T extends { group_id: string }>(
  products: readonly T[],
  size: number,
  sets: number,
): { id: string; products: T[] }[] {
  const byGroup = new Map<string, T[]>();
  for (const product of products) {
    const group = byGroup.get(product.group_id) ?? [];
    group.push(product);
    byGroup.set(product.group_id, group);
  }
  return [...byGroup.values()]
    .slice(0, sets)
    .map((group, index) => ({ id: String(index + 1), products: group.slice(0, size) }));
}

/** One more set has the last two products of the first: who orders both has to choose a set. */
export function competingSets<T extends { group_id: string }>(
  products: readonly T[],
  size: number,
  sets: number,
): { id: string; products: T[] }[] {
  const [longer] = productSets(products, 2 * size - 2, 1);
  const rival = { id: String(sets + 1), products: longer?.products.slice(size - 2) ?? [] };
  return [...productSets(products, size, sets), rival];
}
