import { inject, Injectable, signal } from '@angular/core';

import { LocationGate, pointOf } from '../core/location/location-gate';
import type { MapPoint } from '../core/map/map-marker';
import { Busy } from '../core/overlays/busy';
import { AppState, type LocationServiceStatus } from '../core/state/app-state';
import { OutletList } from './outlet-list';
import type { OutletCopy } from './outlet-rows';
import { coordsOf } from '../places/place-view';

/** The outlet whose panel is open, and where the phone is meanwhile. */
@Injectable()
export class OpenOutlet {
  private readonly list = inject(OutletList);
  private readonly gate = inject(LocationGate);
  private readonly busy = inject(Busy);

  readonly outlet_info = signal<OutletCopy | undefined>(undefined);
  /** Where the phone is: undefined while that is being found out, null when it cannot be. */
  readonly position = signal<MapPoint | null | undefined>(null);
  /** The setting of the phone that stands in the way of a position. */
  readonly settingOff = signal<LocationServiceStatus['step_error']>(undefined);
  private locating: Promise<void> = Promise.resolve();
  private openings = 0;

  /** Opens the panel at once; the position joins it when it is found. */
  async show_map_before_check_in(outlet: OutletCopy): Promise<void> {
    this.list.position = undefined;
    if (!(await this.passGate())) return;
    this.outlet_info.set(outlet);
    this.locating = this.locate(outlet);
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

  /** As the gate, but a setting that is off is told by the screen's own dialog. */
  async passGate(): Promise<boolean> {
    if (await this.gate.pass('own')) return true;
    this.settingOff.set(AppState.statusLocationService.step_error);
    return false;
  }

  private async locate(outlet: OutletCopy): Promise<void> {
    const opening = ++this.openings;
    const hasPlace = coordsOf(outlet) !== undefined;
    this.position.set(hasPlace ? undefined : null);
    if (!hasPlace) return;
    const fix = await this.gate.takeFix().catch(() => undefined);
    // The user may have opened an outlet anew meanwhile, also the same one.
    if (opening !== this.openings) return;
    const point = fix && pointOf(fix);
    this.list.position = point;
    this.position.set(point ?? null);
  }
}
