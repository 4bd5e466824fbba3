import { inject, Injectable } from '@angular/core';

import { LocationGate, noFixText } from '../core/location/location-gate';
import type { MapPoint } from '../core/map/map-marker';
import { Navigation } from '../core/navigation/navigation';
import type { Screens } from '../core/navigation/screens';
import { Dialogs } from '../core/overlays/dialogs';
import { AppState } from '../core/state/app-state';
import { isLooselyOne } from '../records/flags';

/** How the question reads: fixed English on some screens, labels on others. */
export interface FirstPositionTexts {
  readonly updateBy: string;
  readonly map: string;
  readonly withoutMap: string;
}

/** Asks how a place without a position gets its first one. */
@Injectable({ providedIn: 'root' })
export class FirstPosition {
  private readonly dialogs = inject(Dialogs);
  private readonly gate = inject(LocationGate);
  private readonly navigation = inject(Navigation);

  /**
   * Where the phone is, or the point that the user picks on the map. Undefined when that was left without one, or
   * without a fix; the user has been told.
   */
  async ask(
    texts: FirstPositionTexts,
    onMap: Screens['LocationPickerScreen']['params'] = {},
  ): Promise<MapPoint | undefined> {
    if (await this.wantsMap(texts)) return this.navigation.modal('LocationPickerScreen', onMap);
    const point = await this.gate.findPoint((failure) => this.dialogs.alert(noFixText(failure)));
    return point ?? undefined;
  }

  private async wantsMap({ updateBy, map, withoutMap }: FirstPositionTexts): Promise<boolean> {
    const { merchant_info } = AppState.dataInfo ?? {};
    if (isLooselyOne(merchant_info?.isShowMapDuringUpdateOutlet)) return true;
    return !(await this.dialogs.ask(`<b>${updateBy}</b>`, { no: map, yes: withoutMap }));
  }
}
