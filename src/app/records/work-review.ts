import { type Empty, type Keyed, type SavedRecord, type Value, valuesOf } from './keyed';
import type { ReviewedVisit, ReviewOutletBundle } from './outlet-to-review';
import type { NamedVoiceNote, PhotoRef, VisitRecord } from './visit';

/**
 * What a superior reviews of a visit, in the order of the slides, of the questions and of the saved verdicts.
 * `title` names the labels of the slide, `name` is what an alert calls it in every language.
 */
export const reviewKinds = [
  { key: 'stock', id: 1, list: 'list_stock', title: ['stock'], name: 'Stock' },
  { key: 'sale_order', id: 2, list: 'list_order', title: ['sale', 'orders'], name: 'Sale/Order' },
  { key: 'survey', id: 3, list: 'list_survey', title: ['survey'], name: 'Survey' },
  { key: 'posm', id: 4, list: 'list_brands', title: ['posm'], name: 'POSM' },
  { key: 'feedback', id: 5, list: 'list_feedback', title: ['feedback'], name: 'Feedback' },
  { key: 'r_and_o', id: 6, list: 'list_redemption', title: ['r_o'], name: 'R&O' },
  { key: 'promotion', id: 7, list: 'list_promotion', title: ['promotion'], name: 'Promotion' },
] as const;

export type ReviewKind = (typeof reviewKinds)[number];
export type ReviewKindKey = ReviewKind['key'];

/** The superior's word on one kind, as the form has it: 1 a smile, 2 a sad face, 0 none yet. */
export interface ReviewVerdict extends NamedVoiceNote {
  status: 0 | 1 | 2 | 3;
  note: string;
  image_name: string;
  image_path: string;
}

export type ReviewVerdicts = Partial<Record<ReviewKindKey, ReviewVerdict>>;

/** The same as it is saved and sent. */
export interface WorkReviewComment extends NamedVoiceNote {
  place_id: Value;
  /** Only with the stock, and always empty. */
  task_id?: '';
  /** The reviewed visit. */
  task_id_ref: Value;
  status: ReviewVerdict['status'];
  note: string;
  file_name_image: string;
  path_image: string;
  event_status_name: ReviewKindKey;
  event_status_id: ReviewKind['id'];
}

/** A saved review of an outlet's last visit. */
export interface WorkReviewRecord extends SavedRecord {
  /** "DD-MM-YYYY HH:MM:SS" */
  dateTime: string;
  outlet_name: string;
  outlet_address: string;
  outlet_city: string;
  contact_phone: string;
  place_id: Value;
  task_id_ref: Value;
  coord_lat: number | '';
  coord_lng: number | '';
  objectImageShopSign: PhotoRef | Empty;
  listComment: Partial<Record<ReviewKindKey, WorkReviewComment>>;
  is_shop_close: 0;
  /** Its id, a time in milliseconds. */
  checkTaskID: number;
}

/** The report of a shop that was to be reviewed and was closed. It waits among the reviews. */
export interface ClosedShop extends VisitRecord {
  is_shop_close: 1;
  checkTaskID: number;
}

export type SavedReview = WorkReviewRecord | ClosedShop;

/** The kinds of which the visit has recorded anything: these want a verdict. */
export function kindsToReview(visit: ReviewedVisit | undefined): ReviewKind[] {
  return reviewKinds.filter(({ list }) => valuesOf<unknown>(visit?.[list]).length > 0);
}

/** The slide with which the form opens. What the outlet has said comes before the material. */
export function firstSlide(visit: ReviewedVisit | undefined): number {
  const [first, second] = kindsToReview(visit);
  const shown = first?.key === 'posm' && second?.key === 'feedback' ? second : first;
  return shown ? reviewKinds.indexOf(shown) : 0;
}

/** Whether a record settles what waits for review at its outlet, which may have had a newer visit since. */
export function isReviewed({ task_info }: ReviewedVisit, record: SavedReview): boolean {
  // The report of a closed shop names no visit.
  if (record.is_shop_close === 1) return true;
  return String(task_info?.task_id ?? '') === String(record.task_id_ref);
}

export interface FinishedReview {
  outlet_id: Value;
  lat: number | '';
  long: number | '';
  objectImageShopSign: PhotoRef | Empty;
  bundle: ReviewOutletBundle;
  cities: Keyed<{ s_name?: string }> | undefined;
  /** One for each of `kindsToReview`. */
  verdicts: ReviewVerdicts;
  dateTime: string;
}

export function workReviewRecord(
  review: FinishedReview,
  checkTaskID: WorkReviewRecord['checkTaskID'],
): WorkReviewRecord {
  const { bundle, outlet_id: place_id } = review;
  const { s_name, s_address, city_id, contact_phone } = bundle.outletInfo;
  const task_id_ref = bundle.task_info?.task_id ?? '';
  const comments = kindsToReview(bundle).flatMap((kind) => {
    const verdict = review.verdicts[kind.key];
    return verdict ? [[kind.key, comment(kind, verdict, { place_id, task_id_ref })]] : [];
  });
  return {
    dateTime: review.dateTime,
    outlet_name: s_name ?? '',
    outlet_address: s_address ?? '',
    outlet_city: review.cities?.[`_${city_id}`]?.s_name ?? '',
    contact_phone: contact_phone ?? '',
    place_id,
    task_id_ref,
    coord_lat: review.lat,
    coord_lng: review.long,
    objectImageShopSign: review.objectImageShopSign,
    listComment: Object.fromEntries(comments),
    is_shop_close: 0,
    checkTaskID,
  };
}

function comment(
  { key, id }: ReviewKind,
  verdict: ReviewVerdict,
  { place_id, task_id_ref }: Pick<WorkReviewComment, 'place_id' | 'task_id_ref'>,
): WorkReviewComment {
  return {
    place_id,
    ...(key === 'stock' && { task_id: '' }),
    task_id_ref,
    status: verdict.status,
    note: verdict.note,
    path_voice: verdict.path_voice,
    file_name_voice: verdict.file_name_voice,
    duration_voice: verdict.duration_voice,
    file_name_image: verdict.image_name,
    path_image: verdict.image_path,
    event_status_name: key,
    event_status_id: id,
  };
}
