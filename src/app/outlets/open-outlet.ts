import { Injectable, signal } from '@angular/core';

import { AppState, type LocationServiceStatus } from '../core/state/app-state';
import { OpenPlace } from '../places/open-place';
import type { OutletCopy } from './outlet-rows';

/** The outlet whose panel is open. A setting that is off is told by a panel of the screen. */
@Injectable()
export class OpenOutlet extends OpenPlace<OutletCopy> {
  /** The setting of the phone that stands in the way of a position. */
  readonly settingOff = signal<LocationServiceStatus['step_error']>(undefined);

  override async passGate(): Promise<boolean> {
    if (await this.gate.pass('own')) return true;
    this.settingOff.set(AppState.statusLocationService.step_error);
    return false;
  }
}
