import 'fake-indexeddb/auto';
import { TestBed } from '@angular/core/testing';
import { beforeEach, expect, it, vi } from 'vitest';

import { CheckInIds } from '../../check-in/check-in-ids';
import { Dialogs } from '../../core/overlays/dialogs';
import { AppState, resetAppState } from '../../core/state/app-state';
import { PieceDatabase } from '../../core/store/piece-database';
import { Store } from '../../core/store/store';
import { allKeys } from '../../core/store/store-keys';
import { Navigation } from '../../core/navigation/navigation';
import { BrowserFiles, Files } from '../../platform/files';
import type { InvoiceAmounts } from '../../records/invoice-amounts';
import type { PaymentMethodAmount } from '../../records/received-payment';
import type { VisitRecord } from '../../records/visit';
import { VisitInProgress } from '../visit-in-progress';
import { SaveVisit, type FinishedReview } from './save-visit';

const now = new Date(2027, 2, 5, 10, 15);
const time = now.getTime();
const alert = vi.fn(async () => {});
const cash = {
  _1: { id: '1', name: 'Cash', amount: '7', amount_f: '7.00' } as PaymentMethodAmount,
};
const settled = { _5: { id: '5', code: '', name: '', qty: '1', unit: '' } };

const visit = (qty: number, parts: object = {}) =>
  ({
    id_outlet: '7',
    task_id: '',
    order_or_sale: 'SALE',
    order: { pro_2: { id: '2', name: 'Soap', qty, list_gratis: {} } },
    r_and_o: {},
    sale_consignment: {},
    return_consignment: {},
    outlet_info: { pk_i_id: '7', is_discount: '0' },
    inv_code: 'MX1',
    place_lat: '11.5',
    place_lng: '104.9',
    is_edit_po: 0,
    po_amount_info: { discount_amount: 1 } as InvoiceAmounts,
    ...parts,
  }) as unknown as VisitRecord;

const save = (task: VisitRecord, parts: Partial<FinishedReview> = {}) =>
  TestBed.inject(SaveVisit).save({ task, order_code: '', payment: {}, ...parts });
const sold = () => AppState.summary_list['_05032027']?.sku['_2'];
const outlet = () => AppState.dataInfo!.data_outlet!['outlet_7'];
const stored = () =>
  TestBed.inject(Store).readAll([
    'dataCheckTask',
    'dataReceivedPayment',
    'dataSummary',
    'data_editPO',
  ]);
const ledger = () => TestBed.inject(Store).read('data_consignment_checked');

beforeEach(async () => {
  vi.useFakeTimers({ toFake: ['Date'], now });
  vi.clearAllMocks();
  resetAppState();
  TestBed.configureTestingModule({
    providers: [
      { provide: Dialogs, useValue: { alert } },
      { provide: Files, useValue: new BrowserFiles() },
      { provide: Navigation, useValue: {} },
    ],
  });
  await TestBed.inject(Store).removeAll(allKeys);
  const place = { pk_i_id: '7', s_name: 'Café Sok', coord_lat: '1', coord_lng: '2' };
  AppState.dataInfo = { data_outlet: { outlet_7: place }, mytask_list: {} };
  AppState.stock_list = { pro_1: {} };
  return () => vi.useRealTimers();
});

it('a visit is stored with all that belongs to it, and only then the next one begins', async () => {
  AppState.checkedTask = { [`task_${time}`]: { id_outlet: '8' } };
  AppState.dataReceivedPayment = { [`_${time + 1}`]: { id: time + 1 } as never };
  TestBed.inject(CheckInIds).begin({ outlet_id: '7', task_id: '' })('66');
  const saving = save(visit(3, { sale_consignment: settled }), { payment: cash, order_code: 'QR' });
  expect(AppState.stock_list).toEqual({ pro_1: {} });
  const result = await saving;

  const id = time + 2;
  expect(result).toMatchObject({ update: 1, task: { taskCheckID: id, order_code: 'QR' } });
  expect(result!.task).toMatchObject({ check_in_id: '66', objectImageSaleOrder: {} });
  expect(result!.task.outlet_info.is_discount).toBe(1);
  expect(await stored()).toMatchObject({
    dataCheckTask: { [`task_${id}`]: { taskCheckID: id, id_outlet: '7' } },
    dataReceivedPayment: {
      [`_${id}`]: { id, amount_receive: 7, invoice_code: 'MX1', type_received_id: 3 },
    },
    dataSummary: { _05032027: { sku: { _2: { total_sale: 3 } } } },
  });
  expect(await ledger()).toMatchObject({ _7: { list: { [`_${id}`]: { sale_csm: settled } } } });
  expect(outlet()).toMatchObject({ coord_lat: '11.5', coord_lng: '104.9', checked_task: 1 });
  expect([AppState.stock_list, AppState.check_in_id]).toEqual([{}, '']);
});

it('a corrected visit keeps its id, and what was not done again', async () => {
  const photo = { fileName: '1.jpg', path: 'data/' };
  const first = await save(visit(3, { return_consignment: settled }), {
    payment: cash,
    photo,
    order_code: 'QR',
  });
  const { task } = first!;
  TestBed.inject(VisitInProgress).reopen(task);
  outlet()!.coord_lat = '5';
  const again = await save(visit(5));
  expect(again).toMatchObject({ update: 2, task: { taskCheckID: time, order_code: 'QR' } });
  expect(again!.task.objectImageSaleOrder).toEqual(photo);
  expect(sold()?.total_sale).toBe(5);
  expect(AppState.dataReceivedPayment[`_${time}`]).toMatchObject({ amount_receive: 7 });
  expect(await ledger()).toEqual({ _7: { id: '7', list: {} } });
  expect(outlet()!.coord_lat).toBe('5');

  TestBed.inject(VisitInProgress).reopen(again!.task);
  const more = { _1: { ...cash._1, amount: 9 } };
  await save(visit(5), { payment: more });
  expect(Object.values(AppState.dataReceivedPayment)).toMatchObject([{ amount_receive: 9 }]);
});

it('a purchase order that is priced twice counts once, with one payment, and marks nothing', async () => {
  const order = (qty: number) =>
    visit(qty, { is_edit_po: 1, task_id: '3', order_or_sale: 'ORDER', inv_id: '12' });
  AppState.dataInfo!.mytask_list = { _3: { task_id: '3' } as never };
  await save(order(3), { payment: cash });
  await save(order(4));
  expect(sold()?.total_order).toBe(4);
  await save(order(4), { payment: { _1: { ...cash._1, amount: 9 } } });
  const [payment, ...others] = Object.values(AppState.dataReceivedPayment);
  expect([payment?.amount_receive, others]).toEqual([9, []]);
  expect(payment).toMatchObject({ invoice_id: '12', invoice_code: 'MX1' });
  // The server has it by now, or may have it: another one joins it.
  for (const [earlier, sent] of [{ uploaded: 1 }, { first_sent: 'then' }].entries()) {
    const latest = Object.values(AppState.dataReceivedPayment).at(-1)!;
    AppState.dataReceivedPayment[`_${latest.id}`] = { ...latest, ...sent };
    await save(order(4), { payment: cash });
    expect(Object.keys(AppState.dataReceivedPayment)).toHaveLength(earlier + 2);
  }
  expect(AppState.dataInfo).toMatchObject({ mytask_list: { _3: { task_id: '3' } } });
  expect(AppState.dataInfo!.mytask_list!['_3']).not.toHaveProperty('checked_task');
  expect((await stored()).dataCheckTask).toBeUndefined();
});

it('a visit that knows no place leaves the outlet where it is', async () => {
  await save(visit(1, { place_lat: '', place_lng: undefined }));
  expect(outlet()).toMatchObject({ coord_lat: '1', coord_lng: '2', checked_task: 1 });
});

it('what cannot be stored leaves all as it was, and can be saved again', async () => {
  const database = TestBed.inject(PieceDatabase);
  vi.spyOn(database, 'write').mockRejectedValue(new Error('full'));
  const before = structuredClone(AppState.dataInfo);
  expect(await save(visit(3), { payment: cash })).toBeUndefined();
  expect(alert).toHaveBeenCalledOnce();
  const { checkedTask, dataReceivedPayment, summary_list, dataInfo, stock_list } = AppState;
  expect([checkedTask, dataReceivedPayment, summary_list]).toEqual([{}, {}, {}]);
  expect([dataInfo, stock_list]).toEqual([before, { pro_1: {} }]);

  vi.mocked(database.write).mockRestore();
  expect(await save(visit(3), { payment: cash })).toBeDefined();
  expect(sold()?.total_sale).toBe(3);
});
