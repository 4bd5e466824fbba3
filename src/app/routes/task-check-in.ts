/*
 * Fits the general check-in flow to a planned visit. Its overrides supply the steps: pass the gate
 * and perhaps find the position, name the operation with its fields, and open the visit. What
 * differs between the own plan and one below is read from RoutePlan, and the panel is closed
 * through the OpenTask that the frame uses as well.
 */
import { inject, Injectable } from '@angular/core';

import { CheckInFlow, type CheckInReport, type ShopSign } from '../check-in/check-in-flow';
import { recordedPosition } from '../check-in/visit-entry';
import { setCheckInPoint, type VisitedPlace } from '../check-in/visited-place';
import type { MapPoint } from '../core/map/map-marker';
import { Navigation } from '../core/navigation/navigation';
import { AppState } from '../core/state/app-state';
import { placeView } from '../places/place-view';
import { isTextOne } from '../records/flags';
import { isTask } from '../records/places';
import { OpenTask } from './open-task';
import { RoutePlan } from './route-plan';

/** The check-in at the outlet of a planned visit. */
@Injectable()
export class TaskCheckIn extends CheckInFlow {
  private readonly plan = inject(RoutePlan);
  private readonly open = inject(OpenTask);
  private readonly navigation = inject(Navigation);

  /** The panel has done its part: who gives up the photo of the shop's sign is back at the list. */
  override checkIn(task: VisitedPlace, point?: MapPoint): Promise<void> {
    // Comes before the flow starts, so the panel is already gone when the flow asks for anything.
    this.closeCard();
    return super.checkIn(task, point);
  }

  protected override async locate(task: VisitedPlace): Promise<boolean> {
    // The gate comes first for both plans. After it, the own plan goes on without a position,
    // while a plan below needs one and gives false if none is found.
    if (!(await this.open.passGate())) return false;
    if (!this.plan.locatesFirst) return true;
    const point = await this.gate.findPoint();
    if (point === undefined) return false;
    // Writes onto the task itself, which is why the callers pass a copy from openedTask.
    setCheckInPoint(task, point);
    return true;
  }

  /** Nobody is asked once more. */
  protected override confirm(): Promise<boolean> {
    return Promise.resolve(true);
  }

  protected override givesCoordinates(): boolean {
    return isTextOne(AppState.dataInfo?.merchant_info?.is_requiredPlaceLatLng);
  }

  /**
   * The fields keep this order: place, task, latitude, longitude, then those of the plan. An
   * update in the own plan thus ends with status_id and isUpdatelatlng.
   */
  protected override report(
    task: VisitedPlace,
    { lat, lng }: MapPoint,
    isUpdate: boolean,
  ): CheckInReport {
    const { id: place_id, task_id } = placeView(task);
    return {
      event_post: 'submit_check_in_task',
      fields: {
        place_id,
        task_id,
        coord_lat: lat,
        coord_lng: lng,
        ...this.plan.lastFields(isUpdate),
      },
      limit: this.plan.limit,
    };
  }

  protected override closeCard(): void {
    this.open.fun_close_modal_detail_outlet();
  }

  protected override openVisit(
    task: VisitedPlace,
    point: MapPoint | undefined,
    objectImageShopSign: ShopSign,
  ): Promise<void> {
    const { id: outlet_id, task_id } = placeView(task);
    const { isDownLineTask } = this.plan;
    // Spreading undefined adds nothing, so isDownLineTask is absent for the own plan and 1 for one
    // below.
    return this.navigation.push('VisitScreen', {
      outlet_id,
      task_id,
      task: isTask(task) ? task : undefined,
      ...recordedPosition(point),
      info: task,
      objectImageShopSign,
      ...(isDownLineTask && { isDownLineTask }),
    });
  }
}
