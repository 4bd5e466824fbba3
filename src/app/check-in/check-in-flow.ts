import { inject } from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { LocationGate } from '../core/location/location-gate';
import type { MapPoint } from '../core/map/map-marker';
import { MediaFiles } from '../core/media/media-files';
import { oneAtATime } from '../core/one-at-a-time';
import type { Operation } from '../core/server/request';
import { ServerClient } from '../core/server/server-client';
import { AppState } from '../core/state/app-state';
import { coordsOf, placeView, setCoords } from '../places/place-view';
import { isTextOne } from '../records/flags';
import type { Empty } from '../records/keyed';
import { CheckInIds } from './check-in-ids';
import { CheckInTexts } from './check-in-texts';
import { MissingCoordinates } from './missing-coordinates';
import { ShopSignPhoto } from './shop-sign-photo';
import type { PhotoRef } from '../records/visit';
import { checkInPoint, newPoint, setCheckInPoint, type VisitedPlace } from './visited-place';

/** The shop-sign photo of one check-in; without members when none was taken. */
export type ShopSign = PhotoRef | Empty;

/**
 * From the tap on Check In to the visit: the position, first coordinates for a place that has none, the
 * shop-sign photo where the merchant wants one, and the report to the server. The screens from which a user
 * checks in differ in what is abstract here. Each provides its own flow with `CheckInTexts`,
 * `MissingCoordinates` and `ShopSignPhoto`.
 */
export abstract class CheckInFlow {
  private readonly texts = inject(CheckInTexts);
  private readonly missing = inject(MissingCoordinates);
  private readonly shopSign = inject(ShopSignPhoto);
  private readonly checkIns = inject(CheckInIds);
  private readonly client = inject(ServerClient);
  private readonly media = inject(MediaFiles);
  protected readonly gate = inject(LocationGate);
  private readonly language = inject(LanguageService);
  /** A second tap starts nothing while a check-in is on its way. */
  private readonly once = oneAtATime();

  /** Finds out where the phone is, for a place without coordinates; false ends the check-in. */
  protected abstract locate(place: VisitedPlace): Promise<boolean>;
  /** The last word before the photo is taken. */
  protected abstract confirm(place: VisitedPlace): Promise<boolean>;
  /** Whether a point that was chosen for a place without coordinates is sent as the place's own. */
  protected abstract givesCoordinates(): boolean;
  /** What is sent, with the limit for its answer. */
  protected abstract report(place: VisitedPlace, point: MapPoint, isUpdate: boolean): CheckInReport;
  protected abstract closeCard(): void;
  protected abstract openVisit(
    place: VisitedPlace,
    point: MapPoint | undefined,
    shopSign: ShopSign,
  ): Promise<void>;

  /** Begins at a place; `point` is where the phone is, if that is known already. */
  async checkIn(place: VisitedPlace, point?: MapPoint): Promise<void> {
    await this.once(async () => {
      setCheckInPoint(place, point);
      if (coordsOf(place)) return this.takePhoto(place);
      if (!point && !(await this.locate(place))) return;
      if (!(await this.missing.settle(place))) return;
      if (await this.confirm(place)) await this.takePhoto(place);
    });
  }

  private async takePhoto(place: VisitedPlace): Promise<void> {
    if (!isTextOne(this.settings()['isRequiredImageCheckIn'])) {
      await this.check_lat_lng(place, {});
      return;
    }
    const photo = await this.shopSign.take();
    if (photo && !(await this.check_lat_lng(place, photo))) {
      await this.media.discard({ folder: photo.path, name: photo.fileName });
    }
  }

  /** Decides how the visit begins, if it may; true when it has. */
  private async check_lat_lng(place: VisitedPlace, shopSign: ShopSign): Promise<boolean> {
    this.closeCard();
    const chosen = coordsOf(place) || !this.givesCoordinates() ? undefined : newPoint(place);
    const point = chosen ?? checkInPoint(place);
    if (!point && !(await this.mayGoWithoutPosition())) return false;
    const { id: outlet_id, task_id } = placeView(place);
    const takeId = this.checkIns.begin({ outlet_id, task_id });
    if (point) this.send(this.report(place, point, Boolean(chosen)), takeId);
    if (chosen) setCoords(place, chosen);
    await this.openVisit(place, point, shopSign);
    return true;
  }

  private async mayGoWithoutPosition(): Promise<boolean> {
    if (!isTextOne(this.settings().is_required_lat_lng)) return true;
    return this.gate.mayGoWithout(this.texts.abuse, this.language.current().ok);
  }

  /** Nobody waits for the answer, and a visit without an id of its check-in is as good. */
  private send({ limit, ...operation }: CheckInReport, takeId: (id: unknown) => void): void {
    this.client.ask({ ...operation, namedIn: 'address' }, { limit }).then(
      ({ check_in_id }) => takeId(check_in_id),
      () => undefined,
    );
  }

  private settings() {
    return AppState.dataInfo?.merchant_info ?? {};
  }
}

export type CheckInReport = Pick<Operation, 'event_post' | 'fields'> & { limit?: number };
