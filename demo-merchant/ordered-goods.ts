import { Refusal } from './call.ts';
import { recordsIn, type SentRecord } from './sent-records.ts';

/** Goods of an order: what is still to be delivered, what was ordered, and what came before; empty when nothing did. */
export interface Ordered {
  id: string;
  qty: string;
  qty_in: string;
  qty_out: string;
}

export const toDeliver = (ordered: number, delivered = 0) => ({
  qty: quantityText(ordered - delivered),
  qty_in: quantityText(ordered),
  qty_out: delivered > 0 ? quantityText(delivered) : '',
});

/** Single items are long fractions of a pack. */
const quantityText = (quantity: number): string => String(Math.round(quantity * 1e8) / 1e8);

/** Below this, a difference comes from such fractions. */
const NOTHING = 0.001;

/** The goods of an order or a delivery, each with where it stands there: the free goods of a line, those of a set, … */
export type Placed<Goods> = readonly (readonly [place: string, goods: Goods])[];

type Kind = 'line' | 'free' | 'set' | 'returned';

export const placed = <Goods extends { id?: unknown }>(
  kind: Kind,
  goods: Goods,
  within?: unknown,
) => [[kind, within, goods.id].join(' '), goods] as const;

/** What a delivery brings, from the collections that the phone has sent. */
export function deliveredGoods(read: (name: string) => SentRecord[] | undefined): Placed<number> {
  const records = (name: string) => {
    const sent = read(name);
    if (!sent) throw new Refusal(`The ${name} of this delivery cannot be read.`);
    return sent;
  };
  const sent = [
    ...records('list_items').map((line) => placed('line', line)),
    ...records('list_gratis')
      .flatMap(recordsIn)
      .map((free) => placed('free', free, free['pro_id'])),
    ...records('list_gratis_cross_sku').flatMap(({ id, list_gratis }) =>
      recordsIn(list_gratis).map((free) => placed('set', free, id)),
    ),
    ...records('list_redemption').flatMap(({ id, list_redemption }) =>
      recordsIn(list_redemption).map((line) => placed('returned', line, id)),
    ),
  ];
  return sent.map(([place, { qty }]) => [place, quantityIn(qty)]);
}

export function quantityIn(value: unknown): number {
  const quantity = Number.parseFloat(String(value));
  if (!(quantity >= 0)) throw new Refusal('This is no quantity.');
  return quantity;
}

/** Takes what has come off the goods that are still open, and refuses more than that. */
export function deliver(ordered: Placed<Ordered>, delivered: Placed<number>): void {
  const goods = new Map(ordered);
  for (const [place, quantity] of delivered) {
    const entry = goods.get(place);
    if (!entry) throw new Refusal('This delivery has goods that were not ordered.');
    const [all, before] = [Number(entry.qty_in), Number(entry.qty_out)];
    const after = before + quantity;
    if (after > all + NOTHING) throw new Refusal('This delivery has more than was still open.');
    Object.assign(entry, toDeliver(all, all - after < NOTHING ? all : after));
  }
}

export const isOpen = ([, { qty_in, qty_out }]: Placed<Ordered>[number]): boolean =>
  qty_out === '' || Number(qty_in) !== Number(qty_out);
