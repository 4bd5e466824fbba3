import { computed, signal } from '@angular/core';

import type { MapPoint } from '../core/map/map-marker';
import type { SortDirection } from '../core/ui/sort-panel';
import type { PlaceFilter } from './place-search';
import type { PlaceOrder } from './sorted-places';

/**
 * What the user looks for in a list of places, and in which order they come. A screen provides its own list
 * under this name as well: the pieces around it find it there.
 */
export abstract class PlaceList<Key extends string = string> {
  readonly isShowSearch = signal(false);
  readonly search_outlet = signal('');
  readonly check_actual = signal(false);
  readonly check_posm = signal(false);
  readonly id_select_sort_by = signal<Key | ''>('');
  readonly order_by = signal<SortDirection>('');
  private readonly starts = signal(0);
  /** A new value starts the list from its top. */
  readonly start = computed(() => [this.starts(), ...Object.values(this.filter())].join('\n'));
  /** Where the phone is, as far as that is known. Distances are measured from there. */
  position?: MapPoint;
  private sort_by_distance = false;

  /** Readies the rows for the first letter. */
  abstract prepareSearch(): void;

  startFromTop(): void {
    this.starts.update((count) => count + 1);
  }

  /** From now on the nearest places come first. */
  orderByDistance(): void {
    this.sort_by_distance = true;
    this.id_select_sort_by.set('');
    this.order_by.set('');
  }

  orderByKey(): void {
    this.sort_by_distance = false;
  }

  protected filter(): PlaceFilter {
    return {
      term: this.search_outlet(),
      isActual: this.check_actual(),
      isPosm: this.check_posm(),
    };
  }

  protected order(): PlaceOrder<Key> {
    if (this.sort_by_distance) return 'distance';
    const [key, direction] = [this.id_select_sort_by(), this.order_by()];
    return key && direction ? { key, direction } : undefined;
  }
}
