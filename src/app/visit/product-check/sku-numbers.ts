import { signal } from '@angular/core';

import { numberOf } from '../../core/text/numbers';
import { setNumber } from '../../core/text/set-number';
import type { Value } from '../../records/keyed';
import type { Product } from '../../records/schemes';
import { reachedTiers, type ReachedTiers } from '../../schemes/engine/reached-tiers';
import { skuSchemes } from '../../schemes/engine/sku-schemes';
import type { OrderInProgress } from '../../schemes/order-in-progress';
import { inOtherUnit, priceOf, type NumberField, type SkuEntry } from './sku-entry';

/** A product with its numbers while they are typed. */
export class SkuNumbers {
  readonly entry;
  /** The number that the keys write into. */
  readonly typed = signal<NumberField>('qty');
  readonly reached = signal<ReachedTiers>({});
  /** Only what is sold or ordered has some. */
  readonly schemes;

  constructor(
    readonly product: Product,
    entry: SkuEntry,
    /** That the product may join: the price then follows the quantity. */
    private readonly order?: OrderInProgress,
  ) {
    this.entry = signal(entry);
    this.schemes = order && skuSchemes(order.terms(), product);
    this.findTiers();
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
    this.findTiers();
  }

  /** The price that will be charged takes the place of a typed one. */
  private findTiers(): void {
    if (!this.order) return;
    const { qty, is_EA } = this.entry();
    const product = { ...this.product, is_EA };
    const found = reachedTiers(this.order.order, this.order.terms(), numberOf(qty), product);
    this.entry.update((entry) => ({ ...entry, price: priceOf(found.price) }));
    this.reached.set(found.tiers);
  }
}
