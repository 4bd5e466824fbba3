import type { SavedRecord } from './keyed';
import { contactFields, outletMembers } from './outlet-snapshot';
import { placeMember, recordKind, type PlaceField } from './place-names';
import type { FeedbackEntry, NamedVoiceNote } from './visit';

/** What the outlet was like when it was found closed. */
const fields: readonly PlaceField[] = [
  ...contactFields,
  'is_vat',
  'vat_reg',
  'is_discount',
  'is_discount_byQty',
  'discount_amount',
  'discount_by',
  'discount_percent',
];

export interface ShopCloseReport {
  outlet_id: string;
  /** Empty without a route plan. */
  task_id: string;
  lat: number | '';
  long: number | '';
  /** The outlet, or the task that leads there. */
  place: object;
  /** The report of a supervisor who reviews outlets: such records name the city by its id. */
  isReview: boolean;
  check_in_id: string;
  started: string;
  finished: string;
  answer: { note: string; image_name: string; image_path: string } & NamedVoiceNote;
}

/** The report of a closed shop: a visit whose only work is one answer. It has no id of its own yet. */
export function shopCloseRecord(report: ShopCloseReport): SavedRecord {
  const { outlet_id, task_id, place, isReview } = report;
  const kind = recordKind(place);
  const answer: FeedbackEntry = {
    id: 10,
    name: 'Shop Close',
    code: 'SC',
    status: 3,
    ...report.answer,
  };
  return {
    uploaded: 0,
    place_id: outlet_id,
    id_outlet: outlet_id,
    task_id,
    dateTime_start_task: report.started,
    dateTime_finish_task: report.finished,
    coord_lat: report.lat,
    coord_lng: report.long,
    outlet_name: placeMember(place, 'name', kind) ?? '',
    stock: {},
    survey: {},
    order: {},
    promotion: {},
    posm: {},
    r_and_o: {},
    gratis_item: {},
    brand_audit_material: {},
    feedback: { _10: answer },
    qrcode_task: '',
    code_transaction: '',
    order_or_sale: '',
    place_lat: '',
    place_lng: '',
    is_shop_close: 1,
    outlet_info: {
      ...outletMembers(place, kind, fields),
      ...(isReview && { city: placeMember(place, 'city_id', kind) }),
    },
    order_code: '',
    inv_code: '',
    check_in_id: report.check_in_id,
    objectImageShopSign: {},
  };
}
