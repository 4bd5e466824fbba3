import { Refusal, type Call, type Memory, type Operation } from './call.ts';
import { findOutlet } from './find-outlet.ts';
import { keepFile, type KeptFile } from './kept-files.ts';
import type { Merchant } from './merchant.ts';
import { readList, type SentRecord } from './sent-records.ts';

/** A visit or van sale as an app has sent it last, with the photos and voice notes that have followed it. */
export interface ReceivedVisit {
  task_id: string;
  /** Empty when nothing was ordered or sold. */
  inv_id: string;
  username: string;
  fields: Record<string, string>;
  files: KeptFile[];
}

/** The work of a visit, each a list as JSON. */
const LISTS = [
  'task_stock',
  'task_sale',
  'task_order',
  'task_promotion',
  'task_brand',
  'task_audit',
  'task_feedback',
  'task_r_and_o',
  'task_consignment',
  'task_consignment_sale',
  'task_consignment_return',
  'task_gratis',
  'task_gratis_cross_sku',
] as const;

const SETTLEMENTS = ['task_consignment_sale', 'task_consignment_return'] as const;

const FILE_EVENTS = [
  'upload_photo_sale_order_offline',
  'upload_photo_shop_sign_offline',
  'upload_photo_stock_offline',
  'upload_photo_brand_offline',
  'upload_voice_record_material_offline',
  'upload_photo_materail_offline',
  'upload_photo_feedback_offline',
  'upload_voice_record_feedback_offline',
  'upload_photo_promotion_offline',
  'upload_voice_record_promotion_offline',
  'upload_voice_record_r_and_o_offline',
];

export const VISIT_UPLOADS: Record<string, Operation> = {
  api_postdata_upload_task: (call) => takeVisit(call, LISTS),
  submit_place_save_json_offline: takeSale,
  ...Object.fromEntries(FILE_EVENTS.map((event) => [event, takeFile])),
};

/**
 * Takes a visit, the report of a closed shop or a van sale. One that comes again, as its answer was lost, replaces
 * the first one and keeps its ids.
 */
function takeVisit(
  { merchant, memory, employee, fields, now }: Call,
  lists: readonly (typeof LISTS)[number][],
) {
  const outlet = findOutlet(merchant, fields.text('place_id'));
  const unreadable = lists.filter((name) => !readList(fields.text(name)));
  if (unreadable.length > 0) {
    const error = Object.fromEntries(unreadable.map((name) => [name, `${name} is no list.`]));
    throw new Refusal('This visit was not taken.', { error });
  }
  const times = [fields.text('date_check_in_app'), fields.text('date_time')];
  if (!times.every(Boolean)) throw new Refusal('The times of this visit are missing.');

  const key = fields.text('code_transaction') || [outlet.pk_i_id, ...times].join();
  const earlier = memory.visits.get(key);
  const number = memory.visits.size + memory.reviews.size + 1;
  const hasInvoice = readList(fields.text('task_order'))?.length;
  const task_id = earlier?.task_id ?? `${now.getFullYear()}${number}`;
  const inv_id = earlier?.inv_id || (hasInvoice ? `9${task_id}` : '');
  memory.visits.set(key, {
    task_id,
    inv_id,
    username: employee.username,
    fields: fields.withoutSecrets(),
    files: earlier?.files ?? [],
  });
  return { task_id, inv_id, message: 'The visit has arrived.' };
}

/** A van sells for money only: nothing stays at the outlet on consignment. */
const SALE_LISTS = LISTS.filter((name) => !name.includes('consignment'));

function takeSale(call: Call) {
  // A superior who finds an outlet closed that was to be reviewed sends nothing but the report.
  if (!call.fields.has('task_order')) return takeVisit(call, ['task_feedback']);
  const { products, rivalProducts } = call.merchant;
  // A van seller who scans what another maker sells has sold that.
  const known = new Set([...products, ...rivalProducts].map(({ id }) => id));
  const isKnown = ({ id }: SentRecord) => known.has(String(id));
  if (!readList(call.fields.text('task_order'))?.every(isKnown)) {
    throw new Refusal('This sale has an unknown product.');
  }
  return takeVisit(call, SALE_LISTS);
}

function takeFile({ memory, fields }: Call) {
  // The photo of the shop's sign may also be that of a review.
  const visit = [...memory.visits.values(), ...memory.reviews.values()].find(
    ({ task_id }) => task_id === fields.text('task_id'),
  );
  if (!visit) throw new Refusal('This visit is not known.');
  keepFile(visit.files, fields);
  return {};
}

/** What the outlets hold on consignment after the visits have settled some of it. */
export function consignedNow({ consignments }: Merchant, { visits }: Memory): typeof consignments {
  const now = structuredClone(consignments);
  for (const { fields } of visits.values()) {
    const goods = now[`_${fields['place_id']}`]?.list_items ?? {};
    for (const { id, qty } of SETTLEMENTS.flatMap((name) => readList(fields[name]) ?? [])) {
      const product = goods[`_${id}`];
      if (product) product.qty = String(Number(product.qty) - Number(qty));
    }
  }
  return now;
}
