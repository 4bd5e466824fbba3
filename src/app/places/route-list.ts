import { computed, inject, Injectable, linkedSignal, signal } from '@angular/core';

import { LocationGate, noFixText } from '../core/location/location-gate';
import type { MapPoint } from '../core/map/map-marker';
import { Dialogs } from '../core/overlays/dialogs';
import type { TextSearch } from '../core/text/text-search';
import { PlaceList } from './place-list';

/** The stops of a downloaded route. They are built anew for each order that the user chooses. */
@Injectable()
export abstract class RouteList<Key extends string = string> extends PlaceList<Key> {
  private readonly gate = inject(LocationGate);
  private readonly dialogs = inject(Dialogs);

  /** All stops of the route, whatever the search leaves of them. */
  readonly total_task = signal(0);
  readonly isLoaded = signal(false);
  readonly isSorting = signal(false);
  /** A map is shown in place of the list, where there is one. */
  readonly isMap = signal(false);

  /** Makes the stops anew from what is stored. The list keeps its place. */
  abstract load_task(): void;

  async show_map(): Promise<void> {
    if (await this.gate.pass('full')) this.isMap.set(true);
  }

  submit_sort(): void {
    this.isSorting.set(false);
    this.orderByKey();
    this.reorder();
  }

  /** The nearest places first. Gives the position of the phone, if that could be found. */
  async sort_outlet_by_lat_lng(): Promise<MapPoint | undefined> {
    this.orderByDistance();
    const point = await this.gate.locate('short', (failure) => {
      this.position = undefined;
      return this.dialogs.alert(noFixText(failure));
    });
    if (!point) return undefined;
    this.position = point;
    this.reorder();
    return point;
  }

  private reorder(): void {
    this.startFromTop();
    this.load_task();
  }
}

/** One whose stops are found by their texts alone. */
export abstract class SearchedRouteList<
  Row,
  Stop extends object,
  Key extends string = string,
> extends RouteList<Key> {
  /** All rows as they were last built. */
  protected readonly all = signal<readonly Row[]>([]);
  /** What is searched for. After each load that is nothing, until the next letter is typed or deleted. */
  private readonly term = linkedSignal(() => this.search_outlet());
  /** Those that the search leaves. */
  readonly rows = computed(() => {
    const isFound = this.search.finds(this.term());
    return this.all().filter((row) => isFound(this.stopOf(row)));
  });

  protected abstract readonly search: TextSearch<Stop>;
  /** The stored record of a row. */
  protected abstract stopOf(row: Row): Stop;

  protected show(rows: readonly Row[]): void {
    this.all.set(rows);
    this.total_task.set(rows.length);
    this.term.set('');
    this.isLoaded.set(true);
  }

  override prepareSearch(): void {
    this.search.prepare(this.all().map((row) => this.stopOf(row)));
  }
}
