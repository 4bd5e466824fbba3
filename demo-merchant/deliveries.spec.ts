import { beforeEach, describe, expect, it } from 'vitest';
import { emptyMemory, type Call } from './call.ts';
import { EMPLOYEES } from './employees.ts';
import { buildMerchant } from './merchant.ts';
import { perform } from './operations.ts';
import { RequestFields } from './request-fields.ts';

/** Any JSON: each test says what it expects to find in it. */
type Reply = ReturnType<typeof JSON.parse>;

const now = new Date(2026, 2, 18, 9, 30);
const merchant = buildMerchant({ now });
const employee = EMPLOYEES.find(({ delivers }) => delivers)!;
let memory = emptyMemory();
beforeEach(() => {
  memory = emptyMemory();
});

function send(event_post: string, fields: Record<string, unknown>): Reply {
  const texts = Object.entries({ event_post, ...fields }).map(([name, value]) => [
    name,
    typeof value === 'object' ? JSON.stringify(value) : String(value),
  ]);
  const call: Call = {
    ...{ merchant, memory, employee, now },
    fields: new RequestFields(new URLSearchParams(texts)),
  };
  return perform(call);
}

const download = (frmPage: string) => send('api_getdata', { frmPage });
const NOTHING = { list_items: [], list_gratis: [], list_gratis_cross_sku: [], list_redemption: [] };
const records = Object.values<Reply>;

describe('a delivery to an outlet', () => {
  /** The first order has goods of every kind. */
  const waiting = (): Reply => records(records(download('po_delivery').data)[0]!.list_invoices)[0];
  const order = waiting();
  const [line, packed] = records(order.list_items);
  const deliver = (fields: object, datetime = '18-03-2026 09:00:00') =>
    send('api_post_delivery_place_save_PO_json', {
      ...{ invoice_id: order.id, task_id: order.task_id, outlet_id: order.outlet_id },
      ...{ datetime, is_has_edit: 0, ...NOTHING, ...fields },
    });

  it('leaves the rest for the next download, less what was paid, however often it comes', () => {
    const free = records(line.list_gratis)[0]!;
    const parts = {
      list_items: [{ id: line.id, qty: Number(line.qty) - 1 }],
      list_gratis: [[{ ...free, qty: '2' }], []],
    };
    const { delivery_place_id } = deliver({ list_items: [{ id: line.id, qty: 1 }] });
    expect(deliver(parts)).toMatchObject({ delivery_place_id });
    expect(deliver({}, '18-03-2026 09:00:01').delivery_place_id).not.toBe(delivery_place_id);
    const paid = { amount_receive: '100.25', receipt_code: 'M1', date_time: '18-03-2026' };
    send('post_pos_receive_payment', {
      ...{ place_id: order.outlet_id, invoice_id: order.id, ...paid },
    });

    const rest = waiting();
    expect(rest).toMatchObject({ id: order.id, status: 'Partial', status_num: '6' });
    expect(Number(rest.inv_amount)).toBeCloseTo(Number(order.inv_amount) - 100.25, 2);
    expect(rest.list_items[`_${line.id}`]).toMatchObject({
      ...{ qty: '1', qty_in: line.qty, qty_out: String(Number(line.qty) - 1) },
      list_gratis: { [`_${free.id}`]: { qty: '0', qty_in: '2', qty_out: '2' } },
    });
    expect(rest.list_items[`_${packed.id}`]).toEqual(packed);
  });

  it('takes the order away once all of it has come, also by single items', () => {
    const all = {
      list_items: records(order.list_items),
      list_gratis: records(order.list_items).map(({ list_gratis }) => records(list_gratis)),
      list_gratis_cross_sku: records(order.list_gratis_cross_sku),
      list_redemption: records(order.list_redemption),
    };
    // Thrice a third of the packs.
    const third = { list_items: [{ id: packed.id, qty: Number(packed.qty) / 3 }] };
    for (const second of [1, 2, 3]) deliver(third, `18-03-2026 09:00:0${second}`);
    expect(waiting().list_items[`_${packed.id}`]).toMatchObject({ qty: '0', qty_out: packed.qty });
    expect(() => deliver(all)).toThrow('more than was still open');
    deliver({ ...all, list_items: all.list_items.filter(({ id }) => id !== packed.id) });
    expect(waiting().id).not.toBe(order.id);
  });

  it('brings what the customer has changed in the order, as long as nothing of it came before', () => {
    const other = merchant.products.find(({ id }) => !order.list_items[`_${id}`])!;
    const gift = { id: other.id, code: other.code, name: other.name, qty: 3 };
    const edit = {
      is_has_edit: 1,
      task_order: [{ id: other.id, qty: 5, price: 2, amount: 10, sub_amount: 10, is_EA: 0 }],
      task_gratis: [{ id: other.id, gratis_items: [gift] }],
      task_gratis_cross_sku: [],
      credit_term_id: '24',
    };
    expect(() => deliver({ ...edit, list_items: [{ id: line.id, qty: 1 }] })).toThrow(
      'not ordered',
    );
    deliver({ ...edit, list_items: [{ id: other.id, qty: 4 }] });
    const rest = waiting();
    expect(rest).toMatchObject({ inv_amount: '10.20', list_redemption: order.list_redemption });
    expect(records(rest.list_items)).toMatchObject([
      { qty: '1', qty_in: '5', list_gratis: { [`_${other.id}`]: { qty: '3', pro_id: other.id } } },
    ]);
    expect(() => deliver(edit, '18-03-2026 10:00:00')).toThrow('no longer be changed');
  });

  it.each([
    ['an order that is not known', { task_id: '7' }],
    ['another outlet', { outlet_id: merchant.outlets[0]!.pk_i_id }],
    ['no time', { datetime: '' }],
    ['more than is open', { list_items: [{ id: line.id, qty: Number(line.qty) + 0.1 }] }],
    ['a quantity that is none', { list_items: [{ id: line.id, qty: null }] }],
    ['a record in place of a list', { list_items: {} }],
  ])('is refused with %s', (_, fields) => {
    expect(() => deliver(fields)).toThrow();
    expect(memory.deliveries.size).toBe(0);
  });
});

it('a delivery to a depot brings a whole order once', () => {
  const depots = (): Reply => download('po_depo_delivery').list;
  const [depot] = records(depots());
  const [order, other] = depot.list_po;
  const deliver = (fields: object) =>
    send('api_postdata_po_deliver_to_depo', {
      ...{ depo_id: depot.id, inv_id: order.id, datetime: '18-03-2026 09:00:00' },
      ...{ list_gratis: {}, list_gratis_cross_sku: {} },
      list_items: { [`_${order.list_item[0].id}`]: order.list_item[0] },
      ...fields,
    });
  expect(() => deliver({ inv_id: '7' })).toThrow('not known');
  for (let times = 0; times < 2; times++) deliver({});
  expect(() => deliver({ datetime: '18-03-2026 10:00:00' })).toThrow('delivered before');
  expect(depots()[`_${depot.id}`].list_po).toEqual([other]);
  expect(memory.deliveries.size).toBe(1);
});
