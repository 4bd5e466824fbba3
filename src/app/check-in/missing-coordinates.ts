import { inject, Injectable } from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { Dialogs } from '../core/overlays/dialogs';
import { AppState } from '../core/state/app-state';
import { FirstPosition } from '../places/first-position';
import { placeView } from '../places/place-view';
import { isTextOne } from '../records/flags';
import { CheckInTexts } from './check-in-texts';
import { setNewPoint, type VisitedPlace } from './visited-place';

/** Gets first coordinates for a place that has none: from the map, or from where the phone is. */
@Injectable()
export class MissingCoordinates {
  private readonly texts = inject(CheckInTexts);
  private readonly dialogs = inject(Dialogs);
  private readonly firstPosition = inject(FirstPosition);
  private readonly language = inject(LanguageService);

  /** Asks how to check in; true when the check-in goes on. */
  async settle(place: VisitedPlace): Promise<boolean> {
    // Only a point that is chosen from here on may become the place's own.
    delete place.outlet_lat;
    delete place.outlet_lng;
    const answer = await this.ask(place);
    if (answer !== 'update') return answer === 'check in';
    const point = await this.firstPosition.ask(this.texts);
    if (point) setNewPoint(place, point);
    return Boolean(point);
  }

  private ask(place: VisitedPlace): Promise<'check in' | 'update' | 'close' | undefined> {
    const { name } = placeView(place);
    const { withoutUpdate, andUpdate } = this.texts;
    const mustUpdate = isTextOne(AppState.dataInfo?.merchant_info?.is_requiredPlaceLatLng);
    return this.dialogs.choose<'check in' | 'update' | 'close'>(
      `${name} dont't have LAT/LNG yet.`,
      `Now you're using check in & update LAT/LNG's ${name}.`,
      [
        ...(mustUpdate ? [] : [{ text: withoutUpdate, value: 'check in' as const }]),
        { text: andUpdate, value: 'update' },
        { text: this.language.current().close, value: 'close' },
      ],
    );
  }
}
