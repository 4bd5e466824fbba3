/*
 * Fits the shared check-in flow to outlets opened from the list by overriding its steps: finding
 * the position, the question, the report to the server and the screen that follows. `locate`
 * answers only yes or no and hands the point itself over through `setCheckInPoint`. Review mode
 * changes both the status that is reported and the screen that is opened.
 */
import { inject, Injectable } from '@angular/core';

import { CheckInFlow, type CheckInReport, type ShopSign } from '../check-in/check-in-flow';
import type { CheckInTexts } from '../check-in/check-in-texts';
import { recordedPosition } from '../check-in/visit-entry';
import { newPoint, setCheckInPoint, type VisitedPlace } from '../check-in/visited-place';
import type { MapPoint } from '../core/map/map-marker';
import { Navigation } from '../core/navigation/navigation';
import { Dialogs } from '../core/overlays/dialogs';
import { markup } from '../core/overlays/markup';
import { AppState } from '../core/state/app-state';
import { placeView } from '../places/place-view';
import { isTextOne } from '../records/flags';
import { OpenOutlet } from './open-outlet';

/**
 * The list screen provides these texts under the `CheckInTexts` token, so the wording can differ
 * from that of other check-ins.
 */
export const outletCheckInTexts: CheckInTexts = {
  withoutUpdate: 'Check In Without Update',
  andUpdate: 'Check In & Update',
  updateBy: 'Update Lat/Lng outlet by',
  map: 'MAP',
  withoutMap: 'WITHOUT MAP',
  abuse: 'ABUSE TO CHECK IN',
};

/** The check-in from the outlet list: a visit without a route plan, or a review in review mode. */
@Injectable()
export class OutletCheckIn extends CheckInFlow {
  private readonly open = inject(OpenOutlet);
  private readonly questions = inject(Dialogs);
  private readonly navigation = inject(Navigation);

  /** Without a fix the check-in goes on, without a position. */
  protected override async locate(place: VisitedPlace): Promise<boolean> {
    // The gate comes first, so a refusal ends the step before any position is looked for. The
    // caller gets the same `false` for a refusal as for a missing fix.
    if (!(await this.open.passGate())) return false;
    const point = await this.gate.findPoint();
    if (point === undefined) return false;
    setCheckInPoint(place, point);
    return true;
  }

  protected override confirm(place: VisitedPlace): Promise<boolean> {
    const { name } = placeView(place);
    // With a new point the question also names the update of the coordinates, so the user agrees
    // to both at once.
    return this.questions.ask(
      newPoint(place)
        ? markup`Do you want to check in & update lat/lng's <b>${name}</b>?`
        : markup`Do you want to check in <b>${name}</b>?`,
    );
  }

  protected override givesCoordinates(): boolean {
    return true;
  }

  protected override report(
    place: VisitedPlace,
    { lat, lng }: MapPoint,
    isUpdate: boolean,
  ): CheckInReport {
    // `isUpdatelatlng` is left out altogether when nothing is updated; it is not sent as 0. The
    // status is 2 in review mode and 1 otherwise.
    return {
      event_post: 'submit_check_in_place',
      fields: {
        place_id: placeView(place).id,
        coord_lat: lat,
        coord_lng: lng,
        ...(isUpdate ? { isUpdatelatlng: 1 } : {}),
        status_id: isReviewing() ? 2 : 1,
      },
    };
  }

  protected override closeCard(): void {
    this.open.fun_close_modal_detail_outlet();
  }

  protected override openVisit(
    place: VisitedPlace,
    point: MapPoint | undefined,
    objectImageShopSign: ShopSign,
  ): Promise<void> {
    // The point may be undefined here, since a check-in without a fix opens its visit too. The
    // task id is empty because no task leads here.
    return this.navigation.push(isReviewing() ? 'WorkReviewFormScreen' : 'VisitScreen', {
      outlet_id: placeView(place).id,
      task_id: '',
      ...recordedPosition(point),
      info: place,
      objectImageShopSign,
    });
  }
}

/**
 * Asked anew at each use and not kept, so the mode in force at that moment counts.
 */
function isReviewing(): boolean {
  return isTextOne(AppState.optionworkreview);
}
