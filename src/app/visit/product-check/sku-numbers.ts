import { signal } from '@angular/core';

import { numberOf } from '../../core/text/numbers';
import { setNumber } from '../../core/text/set-number';
import type { Value } from '../../records/keyed';
import type { Product } from '../../records/schemes';
import { reachedTiers, type ReachedTiers, type SkuSchemes } from '../../schemes/engine/sku-schemes';
import { inOtherUnit, type NumberField, type SkuEntry } from './sku-entry';

/** A product with its numbers while they are typed. */
export class SkuNumbers {
  readonly entry;
  /** The number that the keys write into. */
  readonly typed = signal<NumberField>('qty');
  /** Of the typed quantity; none until it changes, or was there already. */
  readonly reached = signal<ReachedTiers | undefined>(undefined);

  constructor(
    readonly product: Product,
    entry: SkuEntry,
    /** Only what is sold or ordered has some. */
    readonly schemes?: SkuSchemes,
  ) {
    this.entry = signal(entry);
    if (entry.qty) this.findTiers();
  }

  ClickNumber(key: string): void {
    const field = this.typed();
    this.entry.update((entry) => ({ ...entry, [field]: setNumber(key, entry[field]) }));
    if (field === 'qty') this.findTiers();
  }

  /** Takes a proposed quantity, unless there is one already. */
  fillIn(qty: Value): void {
    if (this.entry().qty !== '' || !(numberOf(qty) > 0)) return;
    this.entry.update((entry) => ({ ...entry, qty }));
    this.findTiers();
  }

  /** Counts in single items in place of the base unit, or the other way round. */
  click_EA(): void {
    this.entry.update((entry) => inOtherUnit(entry, this.product));
    this.reached.set(undefined);
    if (this.entry().qty !== '') this.findTiers();
  }

  /** A scheme's price takes the place of a typed one. */
  private findTiers(): void {
    if (!this.schemes) return;
    const { qty, price, is_EA } = this.entry();
    const product = { ...this.product, is_EA };
    const found = reachedTiers(this.schemes, new Date(), qty, price, product);
    this.entry.update((entry) => ({ ...entry, price: found.price }));
    this.reached.set(found.tiers);
  }
}
