/*
 * Tests how a supervisor finds outlets, looks at their last visit and sends reviews, by passing
 * requests through `perform` as the app would send them. The merchant and the memory are built
 * once and shared, so what one test uploads is still there for the next. The tests therefore use
 * different outlets: the upload goes to 20001, the review and the closed shop to 20002.
 */
import { expect, it } from 'vitest';
import { emptyMemory } from './call.ts';
import { EMPLOYEES } from './employees.ts';
import { buildMerchant } from './merchant.ts';
import { perform } from './operations.ts';
import { RequestFields } from './request-fields.ts';

/** Any JSON: each test says what it expects to find in it. */
type Reply = ReturnType<typeof JSON.parse>;

/**
 * Months count from 0, so this is 18 March 2026, 9:30 local time. A fixed moment keeps the dates
 * independent of the day on which the tests run.
 */
const now = new Date(2026, 2, 18, 9, 30);
const world = { merchant: buildMerchant({ now }), memory: emptyMemory(), now };

/**
 * Each request gets new fields and an employee but the same world. The supervisor sends it unless
 * another username is given.
 */
function send(event_post: string, fields: Record<string, string>, username = 'sup'): Reply {
  const employee = EMPLOYEES.find((other) => other.username === username)!;
  const texts = new URLSearchParams({ event_post, ...fields });
  return perform({ ...world, employee, fields: new RequestFields(texts) });
}

/**
 * The given fields come last, so a test can replace the position as well as add filters.
 */
const search = (fields: object = {}, username?: string) =>
  send('api_getdata_outlet_by_lat_lng', { lat: '11.5564', lng: '104.9282', ...fields }, username);
const found = (fields?: object) => Object.values<Reply>(search(fields).list_outlet);

it('finds outlets of the representatives below, without those that are taken or filtered out', () => {
  const all = found();
  const colours = search().list_color;
  expect(all.length).toBeGreaterThan(50);
  // The keys of the colours have an underscore before the representative's id.
  for (const { emp_id } of all) expect(colours).toHaveProperty(`_${emp_id}`);
  // Naming 401 and 405 as taken must leave outlets of exactly 402 and 403. The ids are sorted
  // because a set keeps the order in which the outlets came.
  const taken = new Set(found({ emp_id_downloaded: '401,405' }).map(({ emp_id }) => emp_id));
  expect([...taken].sort()).toEqual(['402', '403']);
  const fields = ['domestic_trade', 'segment', 'channel', 'sub_channel', 'outlet_cluster'];
  for (const field of fields) {
    // A filter has to leave some outlets but not all; one that was ignored would give the full
    // number and fail.
    const { length } = found({ [field]: '1' });
    expect(length).toBeGreaterThan(0);
    expect(length).toBeLessThan(all.length);
  }
  // This user has no representatives below, which is refused rather than answered with an empty
  // list.
  expect(() => search({}, 'rep')).toThrow('No representative');
});

it('gives the last visit that has come in from an outlet, before that a made-up one', () => {
  const lastVisit = () => send('api_getdata_task_by_outlet', { outlet_id: '20001' }).data;
  const madeUp = lastVisit();
  // A made-up visit must be the same each time, since a review refers to it by its id.
  expect(lastVisit()).toEqual(madeUp);
  // Gives every collection as an empty list. The upload below spreads these first, so its own
  // `task_order` and `task_r_and_o` replace the empty ones.
  const lists = Object.fromEntries(
    'stock sale order promotion brand audit feedback r_and_o consignment consignment_sale consignment_return gratis gratis_cross_sku'
      .split(' ')
      .map((name) => [`task_${name}`, '[]']),
  );
  const { task_id } = send(
    'api_postdata_upload_task',
    {
      ...{ ...lists, place_id: '20001', date_check_in_app: '1', date_time: '2' },
      task_order: JSON.stringify([{ id: '1', name: 'Lager', code: 'BEE1', qty: 3, unit: 'Case' }]),
      task_r_and_o: JSON.stringify([
        { id: '1', name: 'Soap', list_item: [{ code: 'EXP', qty: 2 }] },
      ]),
    },
    'rep',
  );
  // The visit comes back in other names: the `qty` 3 of `task_order` as `order`, and
  // `task_r_and_o` as `list_redemption`. Members not named here are not compared.
  expect(lastVisit()).toMatchObject({
    task_info: { task_id },
    list_stock: [],
    list_order: [{ name: 'Lager', code: 'BEE1', order: 3, unit: 'Case' }],
    list_redemption: [{ name: 'Soap', list: [{ code: 'EXP', qty: 2 }] }],
  });
  expect(() => send('api_getdata_task_by_outlet', { outlet_id: '7' })).toThrow('not known');
});

it('takes the review of a visit that it has given, and the report of a closed shop, each once', () => {
  // 820002 is the id of the made-up visit of outlet 20002. The defaults form a valid review, so
  // each refusal below comes from the one field that it changes.
  const review = (fields: Record<string, string> = {}) =>
    send('work_review_place_save_json', {
      ...{ place_id: '20002', task_id_ref: '820002', datetime: '1' },
      listCommentPost: '[{"status":1}]',
      ...fields,
    });
  // Sending the same review again gives the first reply, as a phone that repeats a request needs.
  // With another `datetime` it counts as a new review and gets its own `task_id`.
  const first = review();
  expect(review()).toEqual(first);
  expect(review({ datetime: '2' }).task_id).not.toBe(first.task_id);
  expect(() => review({ place_id: '7' })).toThrow('outlet is not known');
  expect(() => review({ task_id_ref: '820003' })).toThrow('visit is not known');
  expect(() => review({ listCommentPost: '[{"status":0}]' })).toThrow('smile');

  const times = { date_check_in_app: '1', date_time: '2' };
  const report = { place_id: '20002', task_feedback: '[{"id":10,"status":3}]', ...times };
  const closed = send('submit_place_save_json_offline', report);
  expect(send('submit_place_save_json_offline', report)).toEqual(closed);
  // Nobody has visited the outlet since.
  const { data } = send('api_getdata_task_by_outlet', { outlet_id: '20002' });
  // The report of a closed shop is stored but is no visit, so the made-up one is still the last.
  expect(data.task_info.task_id).toBe('820002');
});
