import type { Value } from '../records/keyed';
import { Injectable, signal } from '@angular/core';

/** What the user looks for in the open task's list. */
@Injectable()
export class ListFilter {
  readonly text = signal('');
  /** The chosen SKU group's id; empty for all. */
  readonly idSkuGroup = signal('');
  /** Another value lets the list begin at its top. */
  readonly order = signal<unknown>(undefined);
  /** The row that stays where it is when the list changes around it. */
  readonly held = signal<Value | undefined>(undefined);

  search(text: string): void {
    this.text.set(text);
    this.order.set({});
  }

  clickSkuGroup(id: string): void {
    this.idSkuGroup.set(id);
    this.order.set({});
  }

  /** Shows all rows from the first. */
  reset(): void {
    this.clearAround(undefined);
    this.order.set({});
  }

  /** Shows all rows again, around one that the user has just changed. */
  clearAround(id: Value | undefined): void {
    this.held.set(id);
    this.text.set('');
    this.idSkuGroup.set('');
  }
}
