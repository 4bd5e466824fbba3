/*
 * Tests the order, search and markers of the delivery list, and the card that a row makes of an
 * outlet or a depot. The sources behind the list are stubs, so the first test runs without a
 * download or a real position. The second builds both real sources and gives them the same
 * members, which shows that the differences come from rowOf alone.
 */
import { TestBed } from '@angular/core/testing';
import { expect, it } from 'vitest';

import { LocationGate } from '../../core/location/location-gate';
import { Navigation } from '../../core/navigation/navigation';
import { Dialogs } from '../../core/overlays/dialogs';
import { resetAppState } from '../../core/state/app-state';
import { DeliveryDownload } from '../../downloads/delivery-download';
import type { DeliveryOutlet } from '../../records/delivery';
import { DeliveryList } from './delivery-list';
import { deliveryRowCard, type DeliveryRow } from './delivery-rows';
import { DeliverySource } from './delivery-source';
import { DepotsToDeliver } from './depots-to-deliver';
import { OutletsToDeliver } from './outlets-to-deliver';

/** A degree of latitude is 111.19 km. */
const outlet = (id: number, kilometres?: number, members: object = {}): DeliveryOutlet => ({
  id,
  name: `Shop ${id}`,
  contact_phone: `01${id}`,
  coord_lat: kilometres === undefined ? '' : String(11 + kilometres / 111.195),
  coord_lng: kilometres === undefined ? '' : '105',
  ...members,
});

/**
 * The gate finds the phone at 11, 105, the point from which outlet() measures, so the kilometres
 * given there are the distances that the list works out. The app state is reset first because it
 * outlives a single test.
 */
function listOf(places: DeliveryOutlet[]): DeliveryList {
  resetAppState();
  TestBed.configureTestingModule({
    providers: [
      DeliveryList,
      { provide: DeliverySource, useValue: { places: () => places } },
      { provide: Dialogs, useValue: {} },
      { provide: LocationGate, useValue: { locate: async () => ({ lat: 11, lng: 105 }) } },
    ],
  });
  return TestBed.inject(DeliveryList);
}

// Before the phone is found, the downloaded order stands. Sorting with the map open leaves the
// rows alone, while the markers show outlets 1, 3 and 5, the ones with coordinates. Sorting with
// the map closed builds the rows anew: 0.45, 0.452 and 2.3 km, then 2 and 4, which have no
// distance and keep their order. The search text remains but filters again only when it is set;
// '015' is the phone of outlet 5.
it('the nearest come first once the phone is found, and what is searched for stays only as a text', async () => {
  const list = listOf([outlet(1, 2.3), outlet(2), outlet(3, 0.45), outlet(4), outlet(5, 0.452)]);
  const ids = () => list.rows().map(({ id }) => id);
  list.load_task();
  expect(ids()).toEqual(['1', '2', '3', '4', '5']);
  list.search_outlet.set('SHOP 3');
  expect(ids()).toEqual(['3']);

  list.isMap.set(true);
  await list.sort_outlet_by_lat_lng();
  expect(ids()).toEqual(['3']);
  expect(list.markers().map(({ id }) => id)).toEqual(['1', '3', '5']);
  list.isMap.set(false);
  await list.sort_outlet_by_lat_lng();
  expect(ids()).toEqual(['3', '5', '1', '2', '4']);
  expect(list.search_outlet()).toBe('SHOP 3');
  list.search_outlet.set('015');
  expect(ids()).toEqual(['5']);
});

it('a row shows the address only where the map leads to it, and the code of an outlet that has a key code', () => {
  resetAppState();
  const providers = [Navigation, DeliveryDownload].map((provide) => ({ provide, useValue: {} }));
  TestBed.configureTestingModule({ providers });
  const rowOf = (place: object) => ({ id: '1', position: 0, place }) as DeliveryRow;
  const members = { address: 'Street 63, Phnom Penh', code: 'PP1', phone: '023' };
  const cards = TestBed.runInInjectionContext(() => {
    const [outlets, depots] = [new OutletsToDeliver(), new DepotsToDeliver()];
    return [
      deliveryRowCard(rowOf(outlet(1, 1, members)), outlets as DeliverySource),
      deliveryRowCard(
        rowOf(outlet(1, 1, { ...members, s_address: 'Street 63', key_code: 'K' })),
        outlets as DeliverySource,
      ),
      deliveryRowCard(rowOf(outlet(1, 1, members)), depots as DeliverySource),
      deliveryRowCard(rowOf(outlet(1, undefined, members)), depots as DeliverySource),
    ];
  });
  // In turn: an outlet without s_address and key_code, which hides address and code; an outlet
  // with both; a depot, which needs neither and shows its own phone; and a depot without
  // coordinates, which loses only its address.
  expect(cards.map(({ address, codes, phone }) => [address, codes, phone])).toEqual([
    [undefined, undefined, '011'],
    [members.address, 'PP1', '011'],
    [members.address, 'PP1', '023'],
    [undefined, 'PP1', '023'],
  ]);
});
