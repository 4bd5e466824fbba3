/*
 * Follows a saved visit through its life on the phone: the buttons it offers, how it opens again
 * for correction, and what is left after it was sent or deleted. The first two parts call plain
 * functions with made-up records. The last part runs SavedVisitActions against a real Store on an
 * in-memory IndexedDB, with dialogs, navigation and server calls mocked. Its beforeEach prepares
 * two visits to one outlet, so that the tests can tell what belongs to one visit from what both
 * share.
 */
import 'fake-indexeddb/auto';
import { TestBed } from '@angular/core/testing';
import { beforeEach, describe, expect, it, vi } from 'vitest';

import { english } from '../../core/labels/english';
import { Navigation } from '../../core/navigation/navigation';
import { Dialogs } from '../../core/overlays/dialogs';
import { ServerCalls, type ServerCall } from '../../core/server/server-calls';
import { AppState, resetAppState } from '../../core/state/app-state';
import { Store } from '../../core/store/store';
import { BrowserFiles, Files } from '../../platform/files';
import type { LoginRecord } from '../../records/login-record';
import type { VisitRecord } from '../../records/visit';
import { SavedVisitActions } from './saved-visit-actions';
import { savedVisitEntry } from './saved-visit-entry';
import { savedVisitRows } from './saved-visit-rows';

const photo = (name: string) => ({ fileName: name, path: 'data/' });
/**
 * The given members are spread last and so replace the defaults. By default each visit has the
 * same outlet and the same sign.jpg, on which the deletion test relies.
 */
const visit = (id: number, members: object = {}) =>
  ({
    taskCheckID: id,
    uploaded: 0,
    id_outlet: '7',
    task_id: '',
    is_shop_close: 2,
    order_or_sale: 'SALE',
    outlet_name: 'Sok shop',
    outlet_info: { s_name: 'Sok shop' },
    order: { pro_1: { id: '1', name: 'Lager', code: 'L', qty: 3, list_gratis: {} } },
    objectImageShopSign: photo('sign.jpg'),
    ...members,
  }) as unknown as VisitRecord;

describe('the list of saved visits', () => {
  // Gives one text per row, with the names of the left buttons before those of the right ones.
  const buttonsOf = (...records: VisitRecord[]) =>
    savedVisitRows(
      Object.fromEntries(records.map((record) => [`task_${record.taskCheckID}`, record])),
      english,
    ).map(({ left, right }) => [...left, ...right].map(({ name }) => name).join(' '));

  // The two consignment cases differ in one point: goods that stay at the outlet get a button,
  // while goods that were only settled do not.
  it.each<[string, object, string]>([
    ['a sale', {}, 'viewDetail update show_qr_code deleteTask show_po'],
    [
      'a visit whose order was taken out again',
      { order: { pro_1: {} } },
      'viewDetail update show_qr_code deleteTask',
    ],
    [
      'goods that stay at the outlet',
      { order: {}, consignment: { pro_1: { id: '1' } } },
      'viewDetail update show_qr_code deleteTask show_consignment',
    ],
    [
      'consigned goods that were only settled',
      { order: {}, sale_consignment: { _1: { id: '1' } } },
      'viewDetail update show_qr_code deleteTask',
    ],
    ['a closed shop', { is_shop_close: 1 }, 'viewDetail show_qr_code deleteTask'],
  ])('offers for %s what it can do', (_, members, buttons) => {
    // The visit under test comes second, because the first one takes the upload button and would
    // blur the comparison.
    expect(buttonsOf(visit(1), visit(2, members))[1]).toBe(buttons);
  });

  it('sends the oldest first; one that has lost its outlet holds up no other', () => {
    // Visit 1 is uploaded and has no row, which leaves three results. Visit 2 has no outlet, so
    // the button goes to visit 3, and visit 4 has to wait.
    const rows = buttonsOf(
      visit(1, { uploaded: 1 }),
      visit(2, { id_outlet: '' }),
      visit(3),
      visit(4),
    );
    expect(rows.map((buttons) => buttons.includes('uploadTask'))).toEqual([false, true, false]);
  });
});

// The last two cases point to an outlet and a task that are not in the lists below, and then no
// entry may come back.
it.each<[string, object, unknown]>([
  ['at its outlet', {}, { info: 'outlet' }],
  ['for its task', { task_id: '9' }, { info: 'own task', task: 'own task' }],
  [
    'for the task of an employee below',
    { task_id: '9', isDownLineTask: 1, task_emp_id: '402' },
    { info: 'task below', isDownLineTask: 1 },
  ],
  ['not without its outlet', { id_outlet: '8' }, undefined],
  ['not without its task', { task_id: '8' }, undefined],
])('a saved visit opens again %s', (_, members, expected) => {
  const [own, below] = ['own task', 'task below'].map((name) => ({
    task_id: 9,
    // Each place turns into its own name when it is written as JSON, so an expected text tells
    // which object was picked.
    toJSON: () => name,
  }));
  // The same task id stands in the user's own list and in that of employee 402. Only the members
  // of the record can decide between them.
  const places = {
    data_outlet: { outlet_7: { toJSON: () => 'outlet' } },
    mytask_list: { _9: own },
    downline_task_list: { _402: { list_task: { _9: below } } },
  };
  const entry = savedVisitEntry(visit(1, members), places as never);
  // The round trip through JSON applies toJSON and drops undefined members. An entry that is
  // undefined stays so.
  const shown = entry && (JSON.parse(JSON.stringify(entry)) as object);
  if (expected) expect(shown).toMatchObject({ ...(expected as object), update_task: 1 });
  else expect(shown).toBeUndefined();
});

describe('what happens to a saved visit', () => {
  // Three consigned items that the outlet has sold, used both in the first visit and in the
  // ledger.
  const sold = { sale_consignment: { _1: { id: '1', qty: '3' } }, return_consignment: {} };
  // The tests look for both ids again: 70 in the fields of the files, 90 as the invoice of the
  // payment.
  const reply = { success: true, task_id: 70, inv_id: 90 };
  let files: BrowserFiles;
  let store: Store;
  let actions: SavedVisitActions;
  const push = vi.fn(async () => {});
  // Read as text, so that a test can demand that the key '_1' is found at no depth.
  const ledgerOf = async () => JSON.stringify(await store.read('data_consignment_checked'));

  beforeEach(async () => {
    resetAppState();
    files = new BrowserFiles();
    // Accepts whatever is sent. It awaits whenAccepted before it replies, so the changes on the
    // phone are made by the time the caller goes on.
    const send = async ({ whenAccepted }: ServerCall) => {
      await whenAccepted?.(reply);
      return reply;
    };
    TestBed.configureTestingModule({
      providers: [
        { provide: Files, useValue: files },
        { provide: Dialogs, useValue: { ask: async () => true, alert: vi.fn() } },
        { provide: Navigation, useValue: { push } },
        { provide: ServerCalls, useValue: { send, isConnected: async () => false } },
      ],
    });
    store = TestBed.inject(Store);
    actions = TestBed.inject(SavedVisitActions);
    // The database outlives a single test, so what the previous one left in these two places has
    // to go first.
    await store.removeAll(['dataUnsentFiles', 'dataCheckTask']);
    for (const name of ['sign.jpg', 'order.jpg']) await files.write('data/', name, new Blob(['x']));
    // The outlet starts as visited and with 10 consigned items, the figures from which the tests
    // below count.
    AppState.dataInfo = {
      data_login: { account: '1', password: 'x' } as LoginRecord,
      data_outlet: { outlet_7: { pk_i_id: '7', s_name: 'Sok shop', checked_task: 1 } },
      list_consignment: { _7: { list_items: { _1: { id: '1', qty: '10' } as never } } },
    };
    // Only the first visit has settled goods and an order photo. Both use sign.jpg and outlet 7.
    AppState.checkedTask = {
      task_1: visit(1, { ...sold, objectImageSaleOrder: photo('order.jpg') }),
      task_2: visit(2),
    };
    AppState.dataReceivedPayment = { _1: { uploaded: 0, invoice_id: '' } };
    store.write('data_consignment_checked', { _7: { id: '7', list: { _1: sold } } });
  });

  it('one that is corrected keeps its work while another is tapped', async () => {
    const [first, second] = Object.values(AppState.checkedTask) as VisitRecord[];
    // Both calls start before either has finished. Only the first may navigate, and the remembered
    // id must stay that of the first.
    await Promise.all([actions.update(first!), actions.update(second!)]);
    expect(push).toHaveBeenCalledOnce();
    expect(AppState.last_id_checkedTask).toBe('1');
  });

  it('one that was sent leaves its invoice to the payment, and its files to be sent', async () => {
    await actions.uploadTask(AppState.checkedTask['task_1'] as VisitRecord);
    expect(await store.read('dataCheckTask')).toEqual({ task_2: visit(2) });
    expect(await store.read('dataReceivedPayment')).toEqual({
      _1: { uploaded: 0, invoice_id: 90 },
    });
    // 10 in stock less the 3 sold leave 7, a number although both quantities were stored as texts.
    expect(AppState.dataInfo?.list_consignment?.['_7']?.list_items['_1']?.qty).toBe(7);
    expect(await ledgerOf()).not.toContain('_1');
    // The files wait with the id that the server gave the visit, not with the id it had on the
    // phone.
    expect(await store.read('dataUnsentFiles')).toMatchObject([
      { name: 'order.jpg', fields: { task_id: 70 } },
      { name: 'sign.jpg', fields: { task_id: 70 } },
    ]);
    expect(AppState.dataInfo?.data_outlet?.['outlet_7']?.checked_task).toBe(1);
  });

  it('one that was deleted leaves no trace, but the payment, and what another visit needs', async () => {
    const isGone = async (name: string) => !(await files.exists('data/', name));
    const isVisited = () => AppState.dataInfo?.data_outlet?.['outlet_7']?.checked_task;
    await actions.deleteTask(AppState.checkedTask['task_1'] as VisitRecord);
    expect(await store.read('dataCheckTask')).toEqual({ task_2: visit(2) });
    // The deletion is booked as a counter-entry of minus 3 for the 3 items sold.
    expect(Object.values(AppState.summary_list)).toMatchObject([
      { sku: { _1: { total_sale: -3 } } },
    ]);
    expect(await ledgerOf()).not.toContain('_1');
    expect(AppState.dataReceivedPayment).toHaveProperty('_1');
    // The second visit was made to the same outlet, so the mark may go only when that one is
    // deleted as well.
    expect(isVisited()).toBe(1);
    // The test polls, because a file may disappear only after deleteTask has resolved. The shared
    // sign.jpg must survive as long as the second visit needs it.
    await vi.waitUntil(() => isGone('order.jpg'));
    expect(await isGone('sign.jpg')).toBe(false);

    await actions.deleteTask(AppState.checkedTask['task_2'] as VisitRecord);
    expect(isVisited()).toBe(0);
    await vi.waitUntil(() => isGone('sign.jpg'));
  });
});
