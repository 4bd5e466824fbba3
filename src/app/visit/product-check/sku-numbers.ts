import { signal } from '@angular/core';

import { setNumber } from '../../core/text/set-number';
import type { Product } from '../../records/schemes';
import { inOtherUnit, type NumberField, type SkuEntry } from './sku-entry';

/** A product with its numbers while they are typed. */
export class SkuNumbers {
  readonly entry;
  /** The number that the keys write into. */
  readonly typed = signal<NumberField>('qty');

  constructor(
    readonly product: Product,
    entry: SkuEntry,
  ) {
    this.entry = signal(entry);
  }

  ClickNumber(key: string): void {
    const field = this.typed();
    this.entry.update((entry) => ({ ...entry, [field]: setNumber(key, entry[field]) }));
  }

  click_EA(): void {
    this.entry.update((entry) => inOtherUnit(entry, this.product));
  }
}
