import { inject, Injectable, signal } from '@angular/core';

import { LocationGate, pointOf } from '../core/location/location-gate';
import type { MapPoint } from '../core/map/map-marker';
import { Busy } from '../core/overlays/busy';
import { coordsOf } from './place-view';
import { PlaceList } from './place-list';

/**
 * The place whose panel is open, and where the phone is meanwhile. The screens differ in what they tell when
 * a position cannot be taken.
 */
@Injectable()
export abstract class OpenPlace<T extends object = object> {
  private readonly list = inject(PlaceList);
  protected readonly gate = inject(LocationGate);
  private readonly busy = inject(Busy);

  readonly outlet_info = signal<T | undefined>(undefined);
  /** Where the phone is: undefined while that is being found out, null when it cannot be. */
  readonly position = signal<MapPoint | null | undefined>(null);
  private locating: Promise<void> = Promise.resolve();
  private openings = 0;

  /** Whether the panel may open. Where that takes a position, the screen overrides this and tells the user. */
  passGate(): Promise<boolean> {
    return Promise.resolve(true);
  }

  /** Opens the panel at once; the position joins it when it is found. */
  async show_map_before_check_in(place: T): Promise<void> {
    if (!(await this.passGate())) return;
    this.outlet_info.set(place);
    this.locating = this.locate(place);
  }

  /** Shows the open place after its correction. Only with its first position is the phone looked for anew. */
  takeCorrected(place: T): void {
    const before = this.outlet_info();
    if (!before || place === before) return;
    this.outlet_info.set(place);
    if (!coordsOf(before)) this.locating = this.locate(place);
  }

  fun_close_modal_detail_outlet(): void {
    this.outlet_info.set(undefined);
  }

  /** The position for a check-in from the panel; false when other work is running. */
  async whereabouts(): Promise<MapPoint | undefined | false> {
    if (this.position() === undefined) {
      const isFound = await this.busy.run(() => this.locating.then(() => true));
      if (!isFound) return false;
    }
    return this.position() ?? undefined;
  }

  protected async findPhone(): Promise<MapPoint | undefined> {
    return pointOf(await this.gate.takeFix());
  }

  private async locate(place: T): Promise<void> {
    const opening = ++this.openings;
    const hasPlace = coordsOf(place) !== undefined;
    this.position.set(hasPlace ? undefined : null);
    if (!hasPlace) return;
    const point = await this.findPhone().catch(() => undefined);
    // The user may have opened a place anew meanwhile, also the same one.
    if (opening !== this.openings) return;
    if (point) this.list.position = point;
    this.position.set(point ?? null);
  }
}
