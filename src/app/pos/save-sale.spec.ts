import 'fake-indexeddb/auto';
import { TestBed } from '@angular/core/testing';
import { beforeEach, describe, expect, it, vi } from 'vitest';

import { CheckInIds } from '../check-in/check-in-ids';
import { Navigation } from '../core/navigation/navigation';
import { Dialogs } from '../core/overlays/dialogs';
import { AppState, resetAppState } from '../core/state/app-state';
import { PieceDatabase } from '../core/store/piece-database';
import { Store } from '../core/store/store';
import { allKeys } from '../core/store/store-keys';
import { UnfinishedWork } from '../core/unfinished-work';
import { BrowserFiles, Files } from '../platform/files';
import type { Outlet } from '../records/places';
import type { PosSaleRecord } from '../records/pos-sale';
import type { StoredDataSet } from '../records/stored-data-set';
import { offer, product, products, scheme } from '../schemes/engine/testing';
import { SaleInProgress } from './sale-in-progress';
import { SaleEnd } from './sale-end';
import { SaveSale } from './save-sale';

const now = new Date(2027, 2, 5, 10, 15);
const cash = { _1: { id: '1', name: 'Cash', amount: '7', amount_f: '7.00' } };
const photo = { fileName: '1.jpg', path: 'data/' };
const home = { lat: 11.5, lng: 104.9 };

const sok = {
  pk_i_id: '7',
  s_name: 'Café Sok',
  domestic_trade_id: '2',
  credit_term_group_id: '1',
  credit_term_id: '5',
  item_promotion_group_id: '1',
  gratis_chart_id: '1',
} as Outlet;
const dara = {
  pk_i_id: '8',
  s_name: 'Dara Mart',
  domestic_trade_id: '3',
  discount_sku: { _1: { discount_percent: '50' } },
} as Outlet;

const soap = {
  ...product('1'),
  list_prices_scheme_: {
    _2: [{ id: '1', from_qty: '1', to_qty: '9', price: '8' }],
    _3: [{ id: '2', from_qty: '1', to_qty: '9', price: '9' }],
  },
};
const set = { _m4: { _1: { id: '1', merge_id: '4' }, _2: { id: '2', merge_id: '4' } } };
const merchant = (): StoredDataSet => ({
  data_login: { emp_id: 'E1', password: '1' } as StoredDataSet['data_login'],
  merchant_info: { account: 'MX', is_price_scheme: 0 },
  data_product: products(
    soap,
    { ...product('2'), ean: null } as never,
    { ...product('3'), code: 'abc', ean: 884 } as never,
  ),
  credit_term: {
    _1: {
      id: '1',
      code: 'C',
      name: '',
      list: { _5: { id: '5', code: 'C30', term_day: '30', term_day_typeId: '1' } as never },
    },
  },
  gratis_promotion_cross_sku: scheme({ list_items: set, list_gratis: { _m4: [offer('6', 2, 9)] } }),
});

let sale: SaleInProgress;
const save = (end: Partial<Parameters<SaveSale['save']>[0]> = {}) =>
  TestBed.inject(SaveSale).save({ payment: {}, ...end });
const sold = (id = '1') => AppState.summary_list['_05032027']?.sku[`_${id}`]?.total_sale;
const prices = () => sale.lines().map(({ qty, price }) => [qty, price]);
/** As the list of saved sales opens it. */
const edit = (task_info: PosSaleRecord, outlet_info = sok) =>
  sale.begin({ task_info: structuredClone(task_info), outlet_info });

beforeEach(async () => {
  vi.useFakeTimers({ toFake: ['Date'], now });
  resetAppState();
  TestBed.configureTestingModule({
    providers: [
      SaleEnd,
      { provide: Dialogs, useValue: { alert: async () => {} } },
      { provide: Files, useValue: new BrowserFiles() },
      { provide: Navigation, useValue: {} },
    ],
  });
  await TestBed.inject(Store).removeAll(allKeys);
  AppState.dataInfo = merchant();
  sale = TestBed.inject(SaleInProgress);
  sale.begin();
  return () => vi.useRealTimers();
});

/** Two products with the free goods of their set, of which soap has the price of the customer's trade. */
async function soldToSok(): Promise<PosSaleRecord> {
  sale.chooseCustomer(sok)!(home);
  sale.add_sku_sale('1');
  sale.add_sku_sale('2');
  sale.applySets('offer');
  return (await save({ payment: cash, photo }))!;
}

describe('the sale in progress', () => {
  it('has its prices and totals after each change; what a set has given lasts until the next', () => {
    sale.chooseCustomer(sok);
    for (const code of ['ABC', '884']) expect(sale.searchSKU(code)).toMatchObject({ id: '3' });
    expect([sale.searchSKU('88'), sale.searchSKU('')]).toEqual([undefined, undefined]);
    sale.setQuantity(soap, '1.50');
    sale.add_sku_sale('1');
    sale.add_sku_sale('2');
    expect(prices()).toEqual([
      [2, '10'],
      [2.5, '8'],
      [1, '10'],
    ]);
    expect(sale.amounts()).toMatchObject({ amount_due: 50, credit_term_fee: { code: 'C30' } });
    expect(sale.buttons()).toMatchObject([{ kind: 'offer', isApplied: false }]);
    // Nobody has asked for it, but a line that goes brings the others what they win together.
    sale.delete_sku_sale('3');
    expect(sale.buttons()).toMatchObject([{ isApplied: true }]);
    sale.sub_sku_sale('2');
    expect(sale.buttons()).toMatchObject([{ isApplied: false }]);
    sale.add_sku_sale('3');
    sale.setQuantity(soap, '0');
    expect(prices()).toEqual([[1, '10']]);
    sale.sub_sku_sale('3');
    expect([sale.amounts(), sale.buttons()]).toEqual([undefined, []]);
  });

  it('goes to another customer with all terms of that one, and without the position', async () => {
    const locate = sale.chooseCustomer(sok)!;
    locate(home);
    sale.add_sku_sale('1');
    expect(sale.chooseCustomer({ ...sok })).toBeUndefined();
    sale.chooseCustomer(dara);
    locate(home);
    expect(prices()).toEqual([[1, '9']]);
    expect(sale.amounts()).toMatchObject({ amount_due: 4.5, credit_term_fee: { code: '' } });
    expect(await save()).toMatchObject({
      id_outlet: '8',
      coord_lat: undefined,
      domestic_trade_id: 3,
      credit_term_group_id: 0,
    });
  });

  it('comes back as it was after the phone has ended the app', () => {
    const unfinished = TestBed.inject(UnfinishedWork);
    // The user rests after each change.
    vi.spyOn(unfinished, 'keepSoon').mockImplementation(() => unfinished.keep());
    sale.paymentSoFar = () => ({ payment: cash });
    sale.chooseCustomer(sok);
    sale.add_sku_sale('1');
    sale.add_sku_sale('2');
    sale.applySets('offer');
    sale.post_date_change('2027-03-01');
    const before = sale.asItIs();
    const [{ params } = { params: {} }] = Object.values(AppState.unfinishedWork);
    sale.newSale();
    expect(AppState.unfinishedWork).toEqual({});
    sale.begin(params);
    expect(params).toMatchObject({ unfinished: { payment: cash } });
    expect(sale.asItIs()).toEqual(before);
    expect(sale.buttons()).toMatchObject([{ isApplied: true }]);
  });
});

it('the photo of a sale that is given up stays until the phone has noted that', async () => {
  const store = TestBed.inject(Store);
  const files = TestBed.inject(Files);
  const end = TestBed.inject(SaleEnd);
  const taken = { folder: 'cache/', name: 'taken.jpg' };
  const write = vi.spyOn(TestBed.inject(PieceDatabase), 'write');
  for (const isFull of [true, false]) {
    await files.write(taken.folder, taken.name, new Blob(['photo']));
    sale.chooseCustomer(sok);
    end.takePhoto(taken);
    TestBed.inject(UnfinishedWork).keep();
    await store.isWorkWritten();
    if (isFull) write.mockRejectedValue(new Error('full'));
    sale.newSale();
    end.forget();
    for (let turn = 0; turn < 3; turn++) await store.isWorkWritten();
    await vi.waitFor(async () => expect(await files.exists(taken.folder, taken.name)).toBe(isFull));
    write.mockRestore();
  }
});

describe('a saved sale', () => {
  it('is stored with its payment and its share of the day, and the next one begins', async () => {
    TestBed.inject(CheckInIds).begin({ outlet_id: '7', task_id: '' })('66');
    const id = now.getTime() + 1;
    AppState.dataSavedSale = { [`_${now.getTime()}`]: { uploaded: 0 } };
    const record = await soldToSok();
    expect(record).toMatchObject({
      taskCheckID: id,
      coord_lat: 11.5,
      check_in_id: '66',
      amount_receive: 7,
      objectImagePOS: photo,
      order: { pro_1: { price: '8' } },
      gratis_item_cross_sku: { _m4: { id: '4' } },
      po_amount_info: { amount_due: 18, amount_receive: 7 },
    });
    const stored = await TestBed.inject(Store).readAll(['dataCheckTask', 'dataSavedSale']);
    expect(stored).toMatchObject({
      dataCheckTask: { [`task_${id}`]: { inv_code: record.inv_code } },
      dataSavedSale: { [`_${id}`]: { inv_code: record.inv_code } },
    });
    expect(AppState.dataReceivedPayment[`_${id}`]).toMatchObject({
      type_received_id: 1,
      invoice_code: record.inv_code,
      outlet_info: { pk_i_id: '7' },
    });
    expect([sold(), sale.customer(), sale.lines()]).toEqual([1, undefined, []]);
  });

  it('that is only opened and saved again is as before, whatever has changed since', async () => {
    const before = await soldToSok();
    vi.setSystemTime(new Date(2027, 2, 6));
    AppState.dataInfo = { ...merchant(), data_product: products({ ...soap, price: '99' }) };
    edit(before, { ...sok, s_name: 'Sok & Sons', domestic_trade_id: '3' });
    sale.calculate_sale();
    sale.setQuantity(soap, 1);
    sale.chooseCustomer(sok);
    expect(sale.amounts()?.credit_term_fee.date_due).toBe('04-04-2027');
    expect(await save({ payment: cash })).toEqual(before);
  });

  it('that is changed has the prices of now, its own codes, and one payment at most', async () => {
    const before = await soldToSok();
    vi.setSystemTime(new Date(2027, 2, 5, 18));
    AppState.dataInfo!.data_product!['pro_2']!.price = '20';
    edit(before);
    sale.add_sku_sale('1');
    const after = (await save())!;
    const { taskCheckID, code_transaction, inv_code } = before;
    expect(after).toMatchObject({ taskCheckID, code_transaction, inv_code, objectImagePOS: photo });
    expect(after.po_amount_info).toMatchObject({ amount_due: 36, amount_receive: 0 });
    expect(after.po_amount_info.credit_term_fee.date_due).toBe('04-04-2027');
    expect([sold(), sold('2'), AppState.dataReceivedPayment]).toEqual([2, 1, {}]);
    expect(Object.values(AppState.checkedTask)).toEqual([after]);
  });

  it('stays as it is when a new sale begins while it is changed', async () => {
    const before = await soldToSok();
    edit(before);
    sale.add_sku_sale('1');
    sale.newSale();
    sale.chooseCustomer(dara);
    sale.add_sku_sale('1');
    const next = await save({ payment: cash });
    expect(Object.values(AppState.checkedTask)).toEqual([before, next]);
    expect(Object.keys(AppState.dataReceivedPayment)).toHaveLength(2);
    expect(sold()).toBe(2);
  });

  it('that cannot be stored leaves the sale and all else as it was', async () => {
    const before = await soldToSok();
    edit(before);
    sale.add_sku_sale('1');
    TestBed.inject(UnfinishedWork).keep();
    const state = structuredClone(AppState);
    const unsaved = sale.asItIs();
    const write = vi.spyOn(TestBed.inject(PieceDatabase), 'write').mockRejectedValue(new Error());
    expect(await save({ payment: {} })).toBeUndefined();
    expect(AppState).toEqual(state);
    expect(sale.asItIs()).toBe(unsaved);
    write.mockRestore();
    expect(await save()).toMatchObject({ taskCheckID: before.taskCheckID });
    expect([sold(), AppState.unfinishedWork]).toEqual([2, {}]);
  });
});
