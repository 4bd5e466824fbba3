/*
 * Lets an employee with the `approve_po` grant count, page through, open and decide purchase
 * orders. Every operation starts from the same list of orders, renumbered with a leading 7. The
 * count and the page keep those that `isWaiting` still reports, while the detail and the decision
 * search the whole list, so an order that no longer waits can still be opened. The order itself
 * holds no decision: `isWaiting` and `decide` are told of it by a text made from its id.
 */
import { addDays, dayMonthYear, momentPieces } from './calendar.ts';
import { Refusal, type Call, type Operation } from './call.ts';
import { decide, isWaiting, type Decision } from './decisions.ts';
import { EMPLOYEES } from './employees.ts';
import { findOutlet } from './find-outlet.ts';
import { keyed } from './keyed.ts';
import { decimal } from './money.ts';
import type { PurchaseOrder } from './purchase-orders.ts';

const ORDERS_PER_PAGE = 50;
/** What the merchant adds for its service, in per cent. */
const SERVICE = 5;

export const ORDER_APPROVAL: Record<string, Operation> = {
  // Counts with the same filter as the page, so this number agrees with the page's `total_row`.
  api_getdata_load_check_list_po: (call) => ({ total_row: waitingOrders(call).length }),
  api_getdata_list_po: orderPage,
  api_getdata_po_detail: orderDetail,
  api_postdata_approve_po: (call) => decideOrder(call, 'accepted'),
  api_postdata_reject_po: (call) => decideOrder(call, 'rejected'),
};

/** The purchase orders that wait for the approval of a superior. */
function waitingOrders(call: Call): PurchaseOrder[] {
  return ordersToApprove(call).filter(({ id }) => isWaiting(call, paper(id)));
}

function ordersToApprove({ merchant, employee }: Call): PurchaseOrder[] {
  // Without the grant the list is empty, so the counts are 0 and `findOrder` refuses any id.
  if (!employee.grants.includes('approve_po')) return [];
  // Works on copies, so the merchant's orders keep their own ids. Order 12 becomes 712 with the
  // code PO712, and requests must name it as 712.
  return Object.values(merchant.ordersToApprove)
    .flat()
    .map((order) => ({ ...order, id: `7${order.id}`, inv_code: `PO7${order.id}` }));
}

function orderPage(call: Call) {
  const { merchant, fields } = call;
  const waiting = waitingOrders(call);
  // Pages count from 1: page 2 starts at 50 and takes the entries 50 to 99.
  const start = (fields.count('page_start') - 1) * ORDERS_PER_PAGE;
  const page = waiting.slice(start, start + ORDERS_PER_PAGE).map((order) => {
    const outlet = findOutlet(merchant, order.outlet_id);
    // Orders name their seller but carry no employee id, so the code is found through the name and
    // stays empty when nobody has it.
    const seller = EMPLOYEES.find(({ name }) => name === order.emp_name);
    const { month, hour, half, ...pieces } = momentPieces(orderedAt(order));
    return {
      id: order.id,
      date: { ...pieces, month_m: month, hour_12: hour, status_time: half },
      place_name: outlet.s_name,
      place_code: outlet.key_code,
      place_phone: outlet.contact_phone,
      em_name: order.emp_name,
      em_code: seller ? `E${seller.id}` : '',
      em_phone: order.emp_phone,
    };
  });
  const message_error = page.length ? '' : 'No purchase order waits for your approval.';
  return { total_row: waiting.length, list_data: keyed(page), message_error };
}

function orderDetail(call: Call) {
  const order = findOrder(call);
  const outlet = findOutlet(call.merchant, order.outlet_id);
  return {
    total_row: 1,
    outlet_info: {
      name: outlet.s_name,
      address: outlet.s_address,
      commune: outlet.commune_name,
      district: outlet.district_name,
      city: outlet.city,
      contact_phone: outlet.contact_phone,
      contact_name: outlet.contact_name,
    },
    invoice_info: {
      ...withService(order),
      date_due: order.ct_code ? dayMonthYear(addDays(orderedAt(order), 7)) : '',
    },
  };
}

/** Only orders without a fee and VAT, which would count on it. */
function withService(order: PurchaseOrder): PurchaseOrder {
  // For an amount of 1000 the charge is 50 and the new amount 1050. The result is a new object, so
  // a second request starts from 1000 again.
  if (order.inv_creditTerm_percent || order.inv_vat_percent) return order;
  const charge = (Number(order.inv_amount) * SERVICE) / 100;
  return {
    ...order,
    inv_SC_percent: String(SERVICE),
    inv_SC_amount: decimal(charge),
    inv_amount: decimal(Number(order.inv_amount) + charge),
  };
}

function decideOrder(call: Call, decision: Decision) {
  return decide(call, paper(findOrder(call).id), decision);
}

function findOrder(call: Call): PurchaseOrder {
  const order = ordersToApprove(call).find(({ id }) => id === call.fields.text('inv_id'));
  if (!order) throw new Refusal('This purchase order is not known.');
  return order;
}

/**
 * Turns the date round into ISO order: 18-03-2026 with the time 09:30 becomes 2026-03-18T09:30,
 * which is read as local time because it names no zone.
 */
function orderedAt({ date, time }: PurchaseOrder): Date {
  const [day, month, year] = date.split('-');
  return new Date(`${year}-${month}-${day}T${time}`);
}

/**
 * Asking and deciding must use the same text, or a decided order would go on waiting. The id in it
 * is the one with the leading 7.
 */
const paper = (id: string) => `purchase order ${id}`;
