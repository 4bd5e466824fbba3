/*
 * Checks the route of depots through its page: which stops count as complete, what a tap on one
 * opens, and how search and distance order behave after a payment. The location gate is a mock, so
 * each test decides whether the phone may be located. openRoute opens the screen and returns
 * helpers that read the rows anew at each call. The dialog for unpaid invoices is mocked too, and
 * its answer must be prepared before the tap.
 */
import { TestBed } from '@angular/core/testing';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';

import { LocationGate } from '../../core/location/location-gate';
import { Markup } from '../../core/overlays/markup';
import { AppState } from '../../core/state/app-state';
import type { StoredDataSet } from '../../records/stored-data-set';
import { dialogs, navigation, open, startPhone } from '../../testing';
import { DepotCollectionRouteScreen } from './depot-collection-route-screen';

const stop = (task_id: string, depo_name: string, depo_lat: string, depo_phone = '') => ({
  task_id,
  depo_id: '7',
  depo_name,
  depo_lat,
  depo_lng: '104.92',
  depo_phone,
  status_visited: 'Pending',
});
const north = stop('901', 'North depot', '11.9', '023 000-110');
/**
 * Shared by the tests, with its answers set in beforeEach, so a test can change one for itself.
 */
const gate = { pass: vi.fn(), takeFix: vi.fn(), locate: vi.fn() };

async function openRoute() {
  const screen = await open(DepotCollectionRouteScreen, {});
  const textsOf = (part: string) =>
    [...screen.page.querySelectorAll(`app-place-row ${part}`)].map((it) => it.textContent.trim());
  return {
    ...screen,
    // The first word is enough to tell the stops apart: North depot becomes North.
    names: () => textsOf('.name').map((name) => name.split(' ')[0]),
    states: () => textsOf('.task b'),
    distances: () => textsOf('.distance'),
    panel: () => screen.page.querySelector('app-place-action-panel'),
    async tapRow(name: string) {
      const rows = [...screen.page.querySelectorAll<HTMLElement>('app-place-row button')];
      rows.find((row) => row.textContent.includes(name))!.click();
      await screen.settle();
    },
    // The page learns of the text from the input event. Setting the value alone would not start a
    // search.
    async type(text: string) {
      const box = screen.page.querySelector('input')!;
      box.value = text;
      box.dispatchEvent(new Event('input'));
      await screen.settle();
    },
  };
}

beforeEach(async () => {
  await startPhone();
  gate.pass.mockResolvedValue(true);
  // No fix by default, so the position of the phone comes from locate alone.
  gate.takeFix.mockRejectedValue(new Error('No fix'));
  gate.locate.mockResolvedValue({ lat: 11.55, lng: 104.92 });
  TestBed.configureTestingModule({ providers: [{ provide: LocationGate, useValue: gate }] });
  // The second stop has an empty latitude, so it can have neither a map nor a distance.
  const stops = [north, stop('902', 'Lost depot', ''), stop('903', 'South depot', '11.56')];
  AppState.dataInfo = {
    routePlanReceivePaymentDepo: Object.fromEntries(stops.map((it) => [`_${it.task_id}`, it])),
  } as unknown as StoredDataSet;
  // The payment of an outlet has no task.
  AppState.dataReceivedPayment = { _1: { id: 1, task_id: 903 }, _2: { id: 2 } };
});

afterEach(() => vi.unstubAllGlobals());

it('a depot is collected once, also while the phone may not be located', async () => {
  const route = await openRoute();
  // The stored payment names task 903 as a number and the stop has it as text, yet they must
  // match.
  expect(route.states()).toEqual(['Pending', 'Pending', 'Complete']);
  await route.tapRow('South');
  expect(dialogs.alert).toHaveBeenCalledExactlyOnceWith(
    new Markup('This Route Plan (903) is perform already.'),
  );
  expect(route.panel()).toBeNull();

  gate.pass.mockResolvedValue(false);
  await route.tapRow('North');
  // The map needs only the position of the depot, so it appears although the phone may not be
  // located.
  expect(route.panel()!.querySelector('app-map-view')).not.toBeNull();
  expect(gate.takeFix).not.toHaveBeenCalled();
  navigation.modal.mockResolvedValueOnce({ is_seleted: 0 });
  await route.tap('collect payment');
  // The dialog gets the stop with a formatted phone number added: 023 000-110 becomes 023 000 110.
  expect(navigation.modal).toHaveBeenCalledExactlyOnceWith('DepotUnpaidInvoicesDialog', {
    depo_info: { ...north, depo_phone_f: '023 000 110' },
    receive_payment_by: 'received_payment',
  });
  expect(route.panel()).toBeNull();
  expect(route.states()).toEqual(['Pending', 'Pending', 'Complete']);

  await route.tapRow('Lost');
  expect(route.panel()!.querySelector('app-map-view')).toBeNull();
  // Stores a payment for 902, as the real dialog would, before it answers. The route must then
  // read the payments again to show the stop as complete.
  navigation.modal.mockImplementationOnce(async () => {
    AppState.dataReceivedPayment['_3'] = { id: 3, task_id: '902' };
    return { is_seleted: 1 };
  });
  await route.tap('collect payment');
  await vi.waitUntil(() => route.states()[1] === 'Complete');
});

it('each load shows all depots until the next letter, in the order that was chosen', async () => {
  const route = await openRoute();
  await route.tap('GPS');
  // From latitude 11.55 South is 0.01 degrees away and North 0.35. Lost has no position and goes
  // last.
  expect(route.names()).toEqual(['South', 'North', 'Lost']);
  await route.tap('search');
  await route.type('O');
  // The search ignores case and also matches inside a name, across the space.
  await route.type('ORTH D');
  expect(route.names()).toEqual(['North']);

  // The panel finds no position: the last one still holds.
  await route.tapRow('North');
  navigation.modal.mockResolvedValueOnce({ is_seleted: 1 });
  await route.tap('collect payment');
  await vi.waitUntil(() => route.names().length > 1);
  expect(route.names()).toEqual(['South', 'North', 'Lost']);
  // One degree of latitude is about 111.2 km, so 0.01 gives 1.11 and 0.35 gives 38.92. Lost shows
  // no distance.
  expect(route.distances()).toEqual(['1.11 KM', '38.92 KM']);
  expect(route.page.querySelector('input')!.value).toBe('ORTH D');
  // The old text was still in the box while all depots were shown. Only this input filters them
  // again.
  await route.type('ORTH');
  expect(route.names()).toEqual(['North']);
});
