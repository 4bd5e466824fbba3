import { TestBed } from '@angular/core/testing';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';

import { LocationGate } from '../core/location/location-gate';
import { ServerCalls } from '../core/server/server-calls';
import { ServerClient } from '../core/server/server-client';
import { AppState } from '../core/state/app-state';
import { Store } from '../core/store/store';
import type { EmployeeProfile } from '../records/employee-profile';
import type { MerchantSettings } from '../records/merchant-settings';
import type { StoredDataSet } from '../records/stored-data-set';
import { dialogs, navigation, open, startPhone } from '../testing';
import { CustomerPickerDialog } from './customer-picker-dialog';

const here = { lat: 11.55, lng: 104.92 };
const shop = (pk_i_id: string, s_name: string, coord_lat = '') => ({
  pk_i_id,
  s_name,
  coord_lat,
  coord_lng: coord_lat && '104.92',
});
const keyed = (...outlets: { pk_i_id: string }[]) =>
  Object.fromEntries(outlets.map((outlet) => [`outlet_${outlet.pk_i_id}`, outlet]));

const ask = vi.fn();
const locate = vi.fn();
const save = vi.fn();
const vanSeller = { type_id: '5', store_id: '3' };

function startSeller(employee_info: EmployeeProfile, merchant_info: MerchantSettings = {}): void {
  AppState.dataInfo = {
    employee_info,
    merchant_info,
    store: { _3: { id: '3', code: 'PP3', name: 'Port' } },
    data_outlet: keyed(shop('1', 'Far', '11.9'), shop('2', 'Nowhere'), shop('9', 'Near', '11.56')),
  } as unknown as StoredDataSet;
}

async function openPicker() {
  const picker = await open(CustomerPickerDialog, { id_outlet: '' });
  const rows = () => [...picker.page.querySelectorAll('app-place-row')];
  return {
    ...picker,
    names: () => rows().map((row) => row.querySelector('.name')!.textContent),
    distances: () => rows().map((row) => row.querySelector('.distance')?.textContent.trim()),
    async sortByDistance() {
      await picker.tap('GPS');
      // The list is sorted in a step of its own.
      await new Promise((resolve) => setTimeout(resolve));
      await picker.settle();
    },
    async type(text: string) {
      if (!picker.page.querySelector('input')) await picker.tap('search');
      const box = picker.page.querySelector('input')!;
      box.value = text;
      box.dispatchEvent(new Event('input'));
      await picker.settle();
    },
  };
}

beforeEach(async () => {
  await startPhone();
  ask.mockReset();
  locate.mockResolvedValue(here);
  TestBed.configureTestingModule({
    providers: [
      { provide: ServerClient, useValue: { ask } },
      { provide: ServerCalls, useValue: { isConnected: async () => true } },
      { provide: LocationGate, useValue: { locate } },
      { provide: Store, useValue: { save } },
    ],
  });
});

afterEach(() => vi.unstubAllGlobals());

it('an order and its distances hold until a letter is typed, and again after a download', async () => {
  startSeller({ store_id: '3' });
  const picker = await openPicker();
  locate.mockResolvedValueOnce({ lat: 0, lng: 104.92 });
  await picker.sortByDistance();
  expect(picker.names()).toEqual(['Far', 'Nowhere', 'Near']);
  await picker.sortByDistance();
  expect(picker.names()).toEqual(['Near', 'Far', 'Nowhere']);
  expect(picker.distances()).toEqual([
    expect.stringMatching(/^1\.11 KM/),
    expect.any(String),
    undefined,
  ]);

  await picker.type('AR');
  expect(picker.names()).toEqual(['Far', 'Near']);
  expect(picker.distances()).toEqual([undefined, undefined]);
  await picker.type('9');
  expect(picker.names()).toEqual([]);
  await picker.type('');
  expect(picker.names()).toEqual(['Far', 'Nowhere', 'Near']);

  ask.mockResolvedValue({
    success: true,
    data_outlet: keyed(shop('1', 'Far', '11.9'), shop('4', 'New', '11.55')),
  });
  await picker.tap('re-download');
  await vi.waitUntil(() => picker.names()[0] === 'New');
  expect(picker.names()).toEqual(['New', 'Far']);
});

it('the server is searched exactly while no stored outlet has the typed text', async () => {
  startSeller(vanSeller);
  const picker = await openPicker();
  await picker.type('zoo');
  ask.mockResolvedValueOnce({
    success: true,
    total_row: '1',
    data_outlet: keyed(shop('7', 'Zoo')),
  });
  await picker.tap('Download');
  await vi.waitUntil(() => picker.names().length);
  expect(ask.mock.lastCall![0]).toMatchObject({
    event_post: 'api_getdata_outlet_pos',
    fields: { outlet_name: 'zoo', ...here, page_start: 1 },
  });
  expect(save).not.toHaveBeenCalled();

  const found = picker.page.querySelector<HTMLElement>('app-place-row button')!;
  found.click();
  expect(navigation.close).toHaveBeenCalledExactlyOnceWith('CustomerPickerDialog', {
    outlet: expect.objectContaining({ pk_i_id: '7', first_letter_name: 'Z' }),
  });
  expect(save).toHaveBeenCalledExactlyOnceWith('dataInfo', 'data_outlet', 'outlet_7');
  expect(AppState.dataInfo?.data_outlet?.['outlet_7']).toEqual(shop('7', 'Zoo'));

  await picker.type('far');
  ask.mockResolvedValueOnce({ success: true, data_outlet: keyed(shop('8', 'Farm')) });
  await picker.tap('re-download');
  await vi.waitUntil(() => picker.names().includes('Farm'));
  expect(ask.mock.lastCall![0].fields).toEqual({ ...here, page_start: 1 });
  expect(Object.keys(AppState.dataInfo!.data_outlet!)).toEqual(['outlet_8']);
});

const both = { isDownloadOutletPOSByBranch: '1', isDownloadOutletPOSByDistance: '1' };
const byBranch = { isDownloadOutletPOSByBranch: '1' };
const ofBranch = (id_company_branch: string) => ({ outlet_name: '', id_company_branch });

it.each([
  ['a representative, of the own store', { store_id: '3' }, both, undefined, ofBranch('3')],
  ['a representative without a store', {}, both, undefined, ofBranch('')],
  ['a van seller who chooses the branch', vanSeller, both, 'branch', ofBranch('3')],
  ['a van seller without a branch', { em_type_id: '5' }, byBranch, 'branch', ofBranch('')],
  [
    'a van seller who chooses the distance',
    vanSeller,
    both,
    'distance',
    { outlet_name: '', ...here },
  ],
  ['a van seller without a choice', vanSeller, {}, undefined, { outlet_name: '', ...here }],
  ['a van seller who ticks nothing', vanSeller, both, undefined, undefined],
])(
  '%s downloads what is asked for on every page',
  async (_, employee, settings, ticked, fields) => {
    startSeller(employee, settings);
    const picker = await openPicker();
    dialogs.pick.mockResolvedValue(ticked);
    ask.mockResolvedValue({ success: true, total_page: 2, data_outlet: {} });
    await picker.tap('re-download');
    await vi.waitUntil(() => !fields || ask.mock.calls.length === 2);
    const asked = ask.mock.calls.map(([operation]) => operation.fields);
    expect(asked.at(-1)).toEqual(fields && { ...fields, page_start: 2 });
  },
);
