import { TestBed } from '@angular/core/testing';
import { beforeEach, expect, it, vi } from 'vitest';

import { Navigation } from '../core/navigation/navigation';
import { AppState, resetAppState } from '../core/state/app-state';
import type { StoredDataSet } from '../records/stored-data-set';
import { orderedLines } from '../records/visit-order';
import type { CrossSkuChoice } from './engine/cross-sku-choice';
import { noOrder, offer, pastDates, product, products, scheme, testTerms } from './engine/testing';
import { OrderInProgress } from './order-in-progress';

const inSet = (merge_id: string, ...ids: string[]) =>
  Object.fromEntries(ids.map((id) => [`_${id}`, { id, merge_id }]));

const { outlet } = testTerms({});
const modal = vi.fn();
let order: OrderInProgress;

beforeEach(() => {
  resetAppState();
  AppState.dataInfo = {
    data_product: products(...['12', '13', '14'].map((id) => product(id))),
    gratis_promotion_item: scheme({ list_items: { _12: { list_gratis: [offer('9', 1, 99)] } } }),
    gratis_promotion_cross_sku: scheme({
      list_items: { _mA: inSet('A', '12', '13'), _mB: inSet('B', '13', '14') },
      list_gratis: { _mA: [offer('1', 2, 99)], _mB: [offer('2', 2, 99)] },
    }),
  } as unknown as StoredDataSet;
  TestBed.configureTestingModule({
    providers: [{ provide: Navigation, useValue: { modal } }],
  });
  order = TestBed.inject(OrderInProgress);
  order.start(outlet);
});

const quantities = () => orderedLines(order.order).map(({ id, qty, is_EA }) => [id, qty, is_EA]);

it('counts a line up and down in its own unit, and takes it out, sold or not', () => {
  order.calculate_sale('12', '2.3', 0);
  order.sub_sku_sale('12');
  order.calculate_sale('13', '10', 1);
  order.add_sku_sale('13');
  expect(quantities()).toEqual([
    ['12', 1.3, 0],
    ['13', 11, 1],
  ]);
  order.add_sku_sale('13');
  order.sub_sku_sale('12');
  order.sub_sku_sale('12');
  order.sub_sku_sale('14');
  expect(quantities()).toEqual([['13', 12, 1]]);
  expect(AppState.gratis_item_list).toEqual({});
  AppState.dataInfo = {};
  order.add_sku_sale('13');
  expect(quantities()).toEqual([['13', 12, 1]]);
  order.delete_sku_sale('13');
  order.delete_sku_sale('14');
  expect(AppState.order_list).toEqual({ pro_12: {}, pro_13: {} });
});

it('asks the user where sets compete, and applies only what was chosen', async () => {
  for (const id of ['12', '13', '14']) order.add_sku_sale(id);
  modal.mockResolvedValueOnce({ offer_select: {} });
  await order.applySets('offer');
  expect(AppState.gratis_item_list_cross_sku).toEqual({});

  modal.mockImplementationOnce((_, { data }: { data: CrossSkuChoice[] }) =>
    Promise.resolve({ offer_select: data[0] }),
  );
  await order.applySets('offer');
  expect(modal).toHaveBeenLastCalledWith('CrossSkuOfferChoiceDialog', expect.anything());
  expect(Object.keys(AppState.gratis_item_list_cross_sku)).toEqual(['_mA']);

  modal.mockImplementationOnce((_, { data }: { data: CrossSkuChoice[] }) => {
    order.start(outlet);
    return Promise.resolve({ offer_select: data[0] });
  });
  await order.applySets('offer');
  expect(order.order).toEqual(noOrder);
});

it('begins with nothing that an earlier visit has left', async () => {
  for (const id of ['12', '13']) order.add_sku_sale(id);
  await order.applySets('offer');
  expect(Object.keys(AppState.gratis_item_list_before_cross_sku)).toEqual(['_12']);
  order.start(outlet);
  expect(order.order).toEqual(noOrder);
  order.add_sku_sale('13');
  order.takeBack();
  expect(AppState.gratis_item_list).toEqual({});
});

it('goes on with a saved visit, in its domestic trade, without touching its record', async () => {
  order.domestic_trade_change(2);
  for (const id of ['12', '13']) order.add_sku_sale(id);
  await order.applySets('offer');
  const { order_list, gratis_item_list, gratis_item_list_cross_sku } = order.order;
  const saved = {
    order: order_list,
    gratis_item: gratis_item_list,
    gratis_item_cross_sku: gratis_item_list_cross_sku,
    domestic_trade_id: order.domestic_trade_id,
  };
  const before = JSON.stringify(saved);
  order.start(outlet);
  expect(order.domestic_trade_id).toBe(0);
  order.start(outlet, saved);
  expect(order.domestic_trade_id).toBe(2);
  order.takeBack();
  expect(Object.keys(AppState.gratis_item_list)).toEqual(['_12']);
  expect(AppState.gratis_item_list_cross_sku).toEqual({});
  expect(JSON.stringify(saved)).toBe(before);
});

it('corrects a saved visit at the prices of its day, and leaves the other lines as agreed', () => {
  const discount = { list: [{ value_from: 1, value_to: 9, is_by_qty: '1', discount_value: '5' }] };
  const data = AppState.dataInfo!;
  AppState.dataInfo = {
    ...data,
    list_product_discount_scheme: scheme({ ...pastDates, list: { _12: discount, _13: discount } }),
  } as unknown as StoredDataSet;
  const dateTime_finish_task = `${pastDates.date_end} 23:59:59`;
  order.start(outlet, { dateTime_finish_task });
  for (const id of ['12', '13']) order.add_sku_sale(id);
  const saved = { dateTime_finish_task, order: order.order.order_list };
  const amounts = () => orderedLines(order.order).map(({ amount }) => amount);
  expect(amounts()).toEqual([9.5, 9.5]);

  // A download has taken the scheme away.
  AppState.dataInfo = data;
  order.start(outlet, saved);
  order.add_sku_sale('13');
  expect(amounts()).toEqual([9.5, 20]);
});

it('keeps each line of an edited purchase order an order', () => {
  AppState.status_sale_order = '2';
  AppState.is_order_choose = '0';
  order.start(outlet, { is_edit_po: 1 });
  order.loadPurchaseOrder([{ id: '12', code: 'B', name: 'Beer', qty: '2', price: '9' }]);
  for (const id of ['12', '13']) order.add_sku_sale(id);
  expect(orderedLines(order.order)).toMatchObject([
    { id: '12', qty: 3, is_order: '1' },
    { id: '13', qty: 1, is_order: '1' },
  ]);
  order.start(outlet);
  order.add_sku_sale('12');
  expect(orderedLines(order.order)[0].is_order).toBe('0');
});
