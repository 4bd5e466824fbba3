import { Refusal, type Call, type Operation } from './call.ts';
import { checkIn, checkInTask } from './check-ins.ts';
import { CREDIT_NOTES } from './credit-notes.ts';
import { depotDeliveries } from './depot-deliveries.ts';
import { DELIVERY_UPLOADS } from './delivery-uploads.ts';
import { bookExpense } from './expenses.ts';
import { MASTER_DATA } from './master-data.ts';
import { ORDER_APPROVAL } from './order-approval.ts';
import { outletDeliveries } from './outlet-deliveries.ts';
import { customerPage, outletPage } from './outlet-pages.ts';
import { OUTLETS_TO_REVIEW } from './outlets-to-review.ts';
import { OUTLET_UPLOADS } from './received-outlets.ts';
import { PAYMENT_UPLOADS, unpaidDepotInvoices } from './payments.ts';
import { REVIEW_UPLOADS } from './review-uploads.ts';
import { roadRoute, staticMap } from './road-routes.ts';
import { routePlan } from './route-plans.ts';
import { safeStockLevel, stockSaleHistory } from './stock-levels.ts';
import { trainingVideos } from './training-videos.ts';
import { vanStock } from './van-stock.ts';
import { VISIT_UPLOADS } from './visits.ts';
import { RATING_UPLOADS } from './work-with-ratings.ts';

/** What `api_getdata` downloads, by the `frmPage` of the request. */
const DOWNLOADS: Record<string, Operation> = {
  ...MASTER_DATA,
  outlet_offline: outletPage,
  my_task: routePlan,
  po_delivery: outletDeliveries,
  po_depo_delivery: depotDeliveries,
  list_invoice_no_paid_depo: unpaidDepotInvoices,
};

/**
 * The operations of the server, by the `event_post` of the request. A new one is a function that
 * takes the call and gives the members of the reply, and an entry here.
 */
const OPERATIONS: Record<string, Operation> = {
  ...VISIT_UPLOADS,
  ...REVIEW_UPLOADS,
  ...OUTLET_UPLOADS,
  ...OUTLETS_TO_REVIEW,
  ...PAYMENT_UPLOADS,
  ...DELIVERY_UPLOADS,
  ...CREDIT_NOTES,
  ...RATING_UPLOADS,
  ...ORDER_APPROVAL,
  api_download_previous_stock_sale: stockSaleHistory,
  api_get_safe_stock_level: safeStockLevel,
  api_getdata: (call) => find(DOWNLOADS, call.fields.text('frmPage'), 'download')(call),
  api_getdata_gratis: ({ merchant }) => merchant.offerSchemes,
  api_getdata_merchant_setting: ({ merchant }) => ({ merchant_info: merchant.settings }),
  api_getdata_outlet_offline: customerPage,
  api_getdata_outlet_pos: customerPage,
  api_getdata_stock_em: vanStock,
  api_getdata_videos: trainingVideos,
  api_google_route: roadRoute,
  api_postdata_scan_code: scanCode,
  api_static_mp_with_route: staticMap,
  change_password: changePassword,
  check_internet: () => ({}),
  logout_post: () => ({ message: 'Signed out.' }),
  post_expenses: bookExpense,
  post_lat_lng_tracking_kq: recordPosition,
  submit_check_in_place: checkIn,
  submit_check_in_task: checkInTask,
};

export function perform(call: Call): object {
  return find(OPERATIONS, call.fields.text('event_post'), 'operation')(call);
}

function find(table: Record<string, Operation>, name: string, kind: string): Operation {
  const operation = Object.hasOwn(table, name) ? table[name] : undefined;
  if (!operation) throw new Refusal(name ? `Unknown ${kind} "${name}".` : `No ${kind} was named.`);
  return operation;
}

function changePassword({ memory, employee, fields }: Call) {
  const password = fields.text('password');
  if (!password) throw new Refusal('The new password is empty.');
  memory.passwords.set(employee.id, password);
  return { message: 'Password changed.' };
}

/** Knows the barcodes of the products and the codes of the outlets. */
function scanCode({ merchant, fields }: Call) {
  const code = fields.text('code').trim();
  const product = merchant.products.find(({ ean, code: own }) => code && [ean, own].includes(code));
  if (product) return { message: `${product.name} is a genuine product.` };
  const outlet = merchant.outlets.find(({ key_code }) => code === key_code);
  if (outlet) return { message: `This is the code of ${outlet.s_name}.` };
  throw new Refusal('This code is not known.');
}

function recordPosition({ fields }: Call) {
  const [latitude, longitude] = ['lat', 'lng'].map((name) => Number(fields.text(name) || NaN));
  if (!Number.isFinite(latitude) || !Number.isFinite(longitude)) {
    throw new Refusal('The position is not complete.');
  }
  return {};
}
