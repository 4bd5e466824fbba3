/*
 * Checks how stored history becomes table rows, and how the history component downloads it, keeps
 * it and passes the last count on. The first test calls the row function directly with an order
 * list. The second drives the component with a fake server and a fake store, while AppState is the
 * real shared object and is therefore reset first.
 */
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';

import { ServerCalls } from '../../core/server/server-calls';
import { AppState, resetAppState } from '../../core/state/app-state';
import { Store } from '../../core/store/store';
import type { StoredDataSet } from '../../records/stored-data-set';
import { SkuHistory } from './sku-history';
import { skuHistoryRows } from './sku-history-rows';

it.each([
  ['05-01-2019 13:07:44', '05 JAN 2019', '01:07 PM'],
  ['31-12-2019 22:10:00', '31 DEC 2019', '10:10 PM'],
  ['31-12-2019 12:10:00', '31 DEC 2019', '12:10 AM'],
  ['31-12-2019 00:10:00', '31 DEC 2019', '00:10 AM'],
  [null, '', ''],
])('%s reads as %s, %s', (date, value, note) => {
  const sold = { date, qty: '5', unit: 'Case', stock_qty: '2', stock_unit: 'Can' };
  expect(skuHistoryRows({ order_list: { _12: { _1: sold } } }, '12', 'ORDER')).toEqual([
    {
      date: { value, note },
      stock: { value: '2', note: 'Can' },
      sale: { value: '5', note: 'Case' },
    },
  ]);
});

it('shows and keeps what it has downloaded, and gives the visit the last count', async () => {
  resetAppState();
  // Without login data the download would end at an alert and send nothing.
  AppState.dataInfo = { data_login: { account: 'a', password: 'b' } } as StoredDataSet;
  const counted = { date: '05-01-2019 13:07:44', qty: '7', unit: 'Case', order_qty: '3' };
  const data = { stock_list: { _12: [counted] }, last_check_stock: { _12: counted } };
  const [send, save] = [vi.fn(() => Promise.resolve({ success: 1, data })), vi.fn()];
  TestBed.configureTestingModule({
    providers: [
      { provide: ServerCalls, useValue: { send } },
      { provide: Store, useValue: { save } },
    ],
  });
  const fixture = TestBed.createComponent(SkuHistory);
  const inputs = { id_outlet: '5', product: '12', task: 'STOCK' };
  for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
  await fixture.whenStable();
  const page = fixture.nativeElement as HTMLElement;
  // Nothing is stored for the outlet yet, so opening with the STOCK task leaves the visit's counts
  // alone.
  expect(AppState.current_stock).toEqual({});
  page.querySelector('button')!.click();
  await fixture.whenStable();
  expect(page.querySelector('tbody')!.textContent).toContain('7');
  expect(save).toHaveBeenCalledExactlyOnceWith('data_previous_stock_sale', '_5');
  expect(AppState.data_previous_stock_sale).toEqual({ _5: data });
  expect(AppState.current_stock).toEqual({ _12: { last_stock: counted } });

  // The downloaded history has no stock list for product 13. Changing the input alone has to renew
  // the rows, without another tap on the button.
  fixture.componentRef.setInput('product', '13');
  await fixture.whenStable();
  expect(page.textContent.trim()).toBe('previous stock level/sale: 0');
});
