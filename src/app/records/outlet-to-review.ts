import type { Collection, Value } from './keyed';
import type { Outlet } from './places';

/** An outlet that a superior may review, with the representative whose last visit there counts. */
export interface ReviewCandidateOutlet extends Pick<
  Outlet,
  | 's_name'
  | 's_address'
  | 'type'
  | 'contact_name'
  | 'contact_phone'
  | 'coord_lat'
  | 'coord_lng'
  | 'city_id'
> {
  pk_i_id: Value;
  emp_id: Value;
  /** The address of the representative's photo; empty when there is none. */
  emp_img?: string;
  emp_name?: string;
  emp_s_username?: string;
  emp_s_phone?: string;
  /** Of the pin: the representative's, or that of all chosen outlets. */
  color?: string;
  /** The number under which the outlet was chosen. */
  index?: number;
}

/** Each product, brand, answer or promotion that a visit recorded. */
interface Recorded {
  name?: string;
  code?: string;
}

export interface ReviewedStock extends Recorded {
  stock?: Value;
  unit?: string;
  /** Empty when there is none. */
  stock_status_name?: string;
}

export interface ReviewedOrder extends Recorded {
  order?: Value;
  unit?: string;
}

export interface ReviewedSurvey extends Recorded {
  qty?: Value;
  unit?: string;
}

export interface ReviewedBrand extends Recorded {
  /** The brand's materials at the outlet. */
  list?: Collection<{ code?: string }>;
}

export interface ReviewedFeedback extends Recorded {
  /** 1 a smile, 2 a sad face. */
  status?: Value;
  description?: string;
}

export interface ReviewedReturn extends Recorded {
  list?: Collection<Recorded & { qty?: Value; description?: string }>;
}

export interface ReviewedPromotion extends Recorded {
  description?: string;
  date_start?: string;
  date_end?: string;
}

/** What a representative recorded at the last visit. A kind that was not recorded is empty or missing. */
export interface ReviewedVisit {
  task_info?: { task_id?: Value };
  list_stock?: Collection<ReviewedStock>;
  list_order?: Collection<ReviewedOrder>;
  list_survey?: Collection<ReviewedSurvey>;
  list_brands?: Collection<ReviewedBrand>;
  list_feedback?: Collection<ReviewedFeedback>;
  list_redemption?: Collection<ReviewedReturn>;
  list_promotion?: Collection<ReviewedPromotion>;
}

/** An outlet that was chosen for review, with its last visit. */
export interface ReviewOutletBundle extends ReviewedVisit {
  outletInfo: ReviewCandidateOutlet;
}

/** Under which an outlet to review is kept. */
export function reviewKey(id: Value): string {
  return `_${id}`;
}
