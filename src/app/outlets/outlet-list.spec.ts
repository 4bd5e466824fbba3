/*
 * Tests the outlet list on its own, with three stored outlets sorted by name from z to a. The rows
 * therefore stand as Mekong (3), Banteay (2), Angkor (1), and the cases rely on that order. They
 * cover which markers leave the map and what a corrected outlet changes in rows already built.
 */
import { TestBed } from '@angular/core/testing';
import { beforeEach, describe, expect, it } from 'vitest';

import { AppState, resetAppState } from '../core/state/app-state';
import type { Outlet } from '../records/places';
import type { StoredDataSet } from '../records/stored-data-set';
import { OutletList } from './outlet-list';
import { openedOutlet } from './outlet-rows';

/**
 * The outlet with id 2 has no coordinates, so it has no marker until a case corrects it.
 */
const outlets = ['Angkor', 'Banteay', 'Mekong'].map((s_name, position) => ({
  pk_i_id: String(position + 1),
  s_name,
  type: '0',
  contact_phone: '012345678',
  coord_lat: position === 1 ? '' : '11.6',
  coord_lng: position === 1 ? '' : '104.9',
}));

let list: OutletList;
beforeEach(() => {
  // The data must be in place before the inject, as the list reads `AppState` while it is created.
  resetAppState();
  const data_outlet = Object.fromEntries(outlets.map((it) => [`outlet_${it.pk_i_id}`, it]));
  AppState.dataInfo = { success: 1, data_outlet } as unknown as StoredDataSet;
  list = TestBed.configureTestingModule({ providers: [OutletList] }).inject(OutletList);
  list.position = { lat: 11.5, lng: 104.9 };
  list.id_select_sort_by.set('name');
  list.order_by.set('z_a');
  list.load_outlet();
});

it('an outlet leaves the open map with each visit, not only with the first', () => {
  const shown = () => list.markers().map(({ id }) => id);
  // The second round shows that `beginMap` brings outlet 1 back, and that marking it removes it
  // again although it is already in `handled`.
  for (const _ of [1, 2]) {
    list.beginMap();
    expect(shown()).toEqual(['3', '1']);
    list.markHandled('1');
    expect(shown()).toEqual(['3']);
  }
});

describe('an outlet that was corrected', () => {
  const correct = (changes: Partial<Outlet>) => {
    // Puts a new object in the store. `takeCorrections` compares by identity and would overlook a
    // change made inside the old one.
    AppState.dataInfo!.data_outlet!['outlet_2'] = { ...outlets[1], ...changes };
    list.takeCorrections();
    return list.resultOutlet().find(({ pk_i_id }) => pk_i_id === '2')!;
  };
  const open = () => openedOutlet(list.resultOutlet()[1], undefined);

  it('stays where it is in the list, and is found by its new name', () => {
    const [first, , last] = list.resultOutlet();
    const start = list.start();
    const row = correct({ s_name: 'Zoo', coord_lat: '11.51', coord_lng: '104.9' });
    // "Zoo" would come first from z to a, yet the row keeps its place in the middle.
    expect(list.resultOutlet()).toEqual([first, row, last]);
    expect(list.start()).toBe(start);
    // From 11.5 to 11.51 is 0.01 degree of latitude, about 1.11 km.
    expect(row.kilometres).toBeCloseTo(1.11, 2);
    list.search_outlet.set('zoo');
    expect(list.resultOutlet()).toEqual([row]);
  });

  it('keeps the position and the distance that the work there has given its copy', () => {
    // Measured anew, the way from 11.5 to 11.55 would be about 5.56 km, so a "60" that survives
    // shows that the copy's own value was kept.
    Object.assign(open(), { coord_lat: 11.55, coord_lng: 104.9, distance_: '60' });
    expect(correct({ contact_phone: '098765432' }).copy).toMatchObject({
      coord_lat: 11.55,
      distance_: '60',
      contact_phone_f: '098 765 432',
    });
  });

  it('gives its copy a first position, with the way there', () => {
    open();
    expect(correct({ coord_lat: '11.51', coord_lng: '104.9' }).outlet).toMatchObject({
      coord_lat: '11.51',
      distance_: '1.11',
    });
  });
});
