import type { PhotoRef } from '../records/visit';
import type { MapPoint } from '../core/map/map-marker';
import type { Empty } from '../records/keyed';
import type { ReviewCandidateOutlet, ReviewOutletBundle } from '../records/outlet-to-review';
import type { DeliveryOutletInfo, RoutePlanTask } from '../records/places';
import type { ReviewVerdicts } from '../records/work-review';

/** A position as visits and reports hold it: two numbers, or two empty texts when there is none. */
export interface RecordedPosition {
  lat: number | '';
  long: number | '';
}

/** What a check-in hands over, to the visit screen as to the review form. */
interface CheckedIn extends RecordedPosition {
  outlet_id: string;
  /** Empty for a visit without a route plan. */
  task_id: string;
  /** The visited outlet as the opener holds it, with its position and that of the check-in. */
  info: object;
  /** Without members when no photo was taken. */
  objectImageShopSign: PhotoRef | Empty;
}

/** With what the visit screen is opened. */
export interface VisitEntryParams extends CheckedIn {
  task?: RoutePlanTask;
  /** 1: a supervisor works on the task of an employee below. */
  isDownLineTask?: number;
  /** 1: a saved visit is opened again. */
  update_task?: number;
  /** 1: a purchase order is priced again, for the outlet in `outlet_info`. */
  is_edit_po?: number;
  outlet_info?: DeliveryOutletInfo;
}

/** With what the form is opened in which a supervisor reviews an outlet. */
export interface ReviewEntryParams extends CheckedIn {
  /** The outlet with its last visit. A check-in from the outlet list has none: there is nothing to review. */
  OutletListToCheckWorkReview?: ReviewOutletBundle;
  /** The verdicts of a review that goes on after the phone has ended the app. */
  unfinished?: ReviewVerdicts;
}

/** With what the report of a closed shop is opened. */
export interface ShopCloseParams extends RecordedPosition {
  outlet_id: string;
  task_id: string;
  task?: RoutePlanTask;
  /** The outlet that a supervisor reviews: the report then joins the saved reviews. */
  outletInfo?: ReviewCandidateOutlet;
}

export function recordedPosition(point?: MapPoint | null): RecordedPosition {
  return { lat: point?.lat ?? '', long: point?.lng ?? '' };
}
