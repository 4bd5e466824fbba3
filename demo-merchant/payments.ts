import { Refusal, type Call, type Memory, type Operation } from './call.ts';
import { findOutlet } from './find-outlet.ts';
import { keepFile, type KeptFile } from './kept-files.ts';
import { keyed, type Keyed } from './keyed.ts';
import type { Merchant } from './merchant.ts';
import { amountOf, type OpenInvoice } from './open-invoices.ts';
import { readKeyed } from './sent-records.ts';

/** A payment of an outlet, or all that was collected at a depot, with the photos that have followed it. */
export interface BookedPayment {
  username: string;
  fields: Record<string, string>;
  /** What each open invoice got, under its id. */
  paid: Record<string, number>;
  files: KeptFile[];
}

export const PAYMENT_UPLOADS: Record<string, Operation> = {
  post_pos_receive_payment: takePayment,
  api_postdata_receive_payment_depo: takeCollection,
  upload_photo_collect_payment_depo_offline: takePhoto,
};

function takePayment(call: Call) {
  const { merchant, fields } = call;
  const outlet = findOutlet(merchant, fields.text('place_id'));
  const [id, code] = [fields.text('invoice_id'), fields.text('invoice_code')];
  // A number that was typed may be that of another system.
  const invoice = Object.values(outlet.invoice_list).find((open) =>
    id ? open.id === id : open.inv_code === code,
  );
  if (id && !invoice && !isOfSale(call, id)) throw new Refusal('This invoice is not known.');
  const amount = amountIn(fields.text('amount_receive'));
  return book(call, fields.text('receipt_code'), fields.text('date_time'), {
    ...(invoice && { [invoice.id]: amount }),
  });
}

/** Whether the outlet was sold something, or ordered it, under this number. */
function isOfSale(call: Call, id: string): boolean {
  const place_id = call.fields.text('place_id');
  const ordered = call.merchant.purchaseOrders[place_id] ?? [];
  return (
    ordered.some((order) => order.id === id) ||
    [...call.memory.visits.values()].some(
      ({ inv_id, fields }) => inv_id === id && fields['place_id'] === place_id,
    )
  );
}

function takeCollection(call: Call) {
  const { merchant, fields } = call;
  const open = depotInvoices(merchant, fields.text('store_id'));
  const collected = readKeyed(fields.text('invCollected')) ?? [];
  if (!collected.length) throw new Refusal('Nothing was collected.');
  const paid = collected.map(({ invoice_id, amount_receive }): [string, number] => {
    const invoice = open[`_${invoice_id}`];
    if (!invoice) throw new Refusal('This invoice is not known.');
    return [invoice.id, amountIn(amount_receive)];
  });
  return book(call, fields.text('inv_code'), fields.text('date_end'), Object.fromEntries(paid));
}

/** One that comes again, as its answer was lost, is booked already: its code and time tell it from others. */
function book(
  { memory, employee: { username }, fields }: Call,
  code: string,
  time: string,
  paid: BookedPayment['paid'],
) {
  if (!code || !time) throw new Refusal('The code or the time of this payment is missing.');
  const key = `${code} ${time}`;
  if (!memory.payments.has(key)) {
    memory.payments.set(key, { username, fields: fields.withoutSecrets(), paid, files: [] });
  }
  return { message: 'The payment is booked.' };
}

function takePhoto({ memory, fields }: Call) {
  const collection = [...memory.payments.values()]
    .reverse()
    .find(
      ({ fields: { task_id, store_id }, paid }) =>
        task_id === fields.text('task_id') &&
        store_id === fields.text('store_id') &&
        fields.text('inv_id') in paid,
    );
  if (!collection) throw new Refusal('This collection is not known.');
  keepFile(collection.files, fields);
  return {};
}

/** What a depot has still to pay. */
export function unpaidDepotInvoices({ merchant, memory, fields }: Call) {
  return { list: stillOpen(depotInvoices(merchant, fields.text('store_id')), memory) };
}

/** The invoices with what is left of them after the payments that have come. */
export function stillOpen(invoices: Keyed<OpenInvoice>, { payments }: Memory): Keyed<OpenInvoice> {
  const booked = [...payments.values()];
  const left = Object.values(invoices).map((invoice) => {
    const received = booked.reduce((sum, { paid }) => sum + (paid[invoice.id] ?? 0), 0);
    const balance = Math.round((invoice.balance.value - received) * 100) / 100;
    return { ...invoice, balance: amountOf(balance) };
  });
  return keyed(left.filter(({ balance }) => balance.value > 0));
}

function depotInvoices(merchant: Merchant, depot: string): Keyed<OpenInvoice> {
  const invoices = merchant.depotInvoices[depot];
  if (!invoices) throw new Refusal('This depot is not known.');
  return invoices;
}

function amountIn(value: unknown): number {
  const amount = Number(value);
  if (!(amount > 0)) throw new Refusal('This is no amount.');
  return amount;
}
