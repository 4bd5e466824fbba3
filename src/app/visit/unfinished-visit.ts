import type { Screens } from '../core/navigation/screens';
import type { VisitRecord } from '../records/visit';
import type { VisitedOutlet } from './visited-outlet';

/** With what a visit goes on after the phone has ended the app. */
export interface UnfinishedVisit {
  /** What the review would get; a correction has the id of its saved visit. */
  record: VisitRecord;
  /** A download may have dropped it since. */
  outlet: VisitedOutlet;
  check_in_id: string;
  /** The review, when it was open. */
  review?: Screens['VisitReviewDialog']['params'];
}
