/*
 * Checks which position `whereabouts` waits for when outlets are opened, closed and corrected. The
 * gate lets everything pass and hands out positions that stay pending, so each test decides when,
 * and in which order, they arrive or fail.
 */
import { TestBed } from '@angular/core/testing';
import { beforeEach, describe, expect, it } from 'vitest';

import { LocationGate } from '../core/location/location-gate';
import { Busy } from '../core/overlays/busy';
import { resetAppState } from '../core/state/app-state';
import type { Fix } from '../platform/geolocation';
import { OpenOutlet } from './open-outlet';
import { PlaceList } from '../places/place-list';
import { OutletList } from './outlet-list';
import type { OutletCopy } from './outlet-rows';

/**
 * Coordinates are strings, as in the records; the cast allows leaving out the other members.
 */
const shop = { pk_i_id: '1', s_name: 'Shop', coord_lat: '11.5', coord_lng: '104.9' } as OutletCopy;

describe('OpenOutlet', () => {
  let fixes: { resolve: (fix: Fix) => void; reject: (error: Error) => void }[];
  let open: OpenOutlet;
  beforeEach(() => {
    resetAppState();
    fixes = [];
    // Each request adds its two handles to `fixes`, so the index is the order of asking:
    // `fixes[0]` belongs to the first request.
    const takeFix = () => new Promise<Fix>((resolve, reject) => fixes.push({ resolve, reject }));
    TestBed.configureTestingModule({
      providers: [
        OpenOutlet,
        { provide: PlaceList, useClass: OutletList },
        { provide: LocationGate, useValue: { pass: async () => true, takeFix } },
        { provide: Busy, useValue: { run: (work: () => unknown) => work() } },
      ],
    });
    open = TestBed.inject(OpenOutlet);
  });

  it('waits for its own position when that of an earlier opening fails', async () => {
    await open.show_map_before_check_in(shop);
    open.fun_close_modal_detail_outlet();
    await open.show_map_before_check_in(shop);
    fixes[0].reject(new Error('Timeout expired'));
    // A timer runs after the waiting promise callbacks, so the old failure has been dealt with
    // before `whereabouts` is asked.
    await new Promise((resolve) => setTimeout(resolve));
    // Asked while the second position is still pending; an answer taken from the first request
    // would fail the expectation.
    const whereabouts = open.whereabouts();
    fixes[1].resolve({ latitude: 11.6, longitude: 104.8 } as Fix);
    expect(await whereabouts).toEqual({ lat: 11.6, lng: 104.8 });
  });

  it('looks for the phone when a correction has given the outlet its first position', async () => {
    // An outlet without a latitude has no position, and `whereabouts` gives undefined without any
    // fix being settled.
    await open.show_map_before_check_in({ ...shop, coord_lat: '' });
    expect(await open.whereabouts()).toBeUndefined();
    open.takeCorrected(shop);
    const whereabouts = open.whereabouts();
    // The first request of this test is the one that has to answer after the correction.
    fixes[0].resolve({ latitude: 11.6, longitude: 104.8 } as Fix);
    expect(await whereabouts).toEqual({ lat: 11.6, lng: 104.8 });
  });
});
