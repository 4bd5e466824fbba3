import { TestBed } from '@angular/core/testing';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';

import { ServerClient } from '../core/server/server-client';
import { AppState, resetAppState } from '../core/state/app-state';
import { WholeState } from '../core/store/whole-state';
import { BackgroundMode } from '../platform/background-mode';
import { Device } from '../platform/device';
import { Geolocation } from '../platform/geolocation';
import { LocationSettings } from '../platform/location-settings';
import { LocationTrail } from './location-trail';

const hours = { start: '08:00:00', end: '17:00:00', weekday: { _1: '1' } };
const monday = (hour: number) => new Date(2026, 2, 16, hour);

beforeEach(() => {
  vi.useFakeTimers();
  resetAppState();
});

afterEach(() => vi.useRealTimers());

it.each([
  ['in the hours', 3, monday(9), {}],
  ['after them', 0, monday(20), {}],
  ['without the permission', 0, monday(9), { isLocationAuthorized: false }],
  ['with location switched off', 0, monday(9), { isLocationAvailable: false }],
])('%s the phone is kept awake and located %i times', async (_, times, now, answers) => {
  vi.setSystemTime(now);
  const merchant_info = { tracking_time: JSON.stringify(hours) };
  AppState.dataInfo = { merchant_info } as typeof AppState.dataInfo;
  const stayAwake = vi.fn(async () => {});
  const currentPosition = vi.fn(async () => ({ latitude: 0, longitude: 0, accuracy: 1 }));
  const settings = { isLocationAuthorized: true, isLocationAvailable: true, ...answers };
  TestBed.configureTestingModule({
    providers: [
      { provide: Device, useValue: { platform: 'Android' } },
      {
        provide: LocationSettings,
        useValue: {
          isLocationAuthorized: async () => settings.isLocationAuthorized,
          isLocationAvailable: async () => settings.isLocationAvailable,
        },
      },
      { provide: Geolocation, useValue: { currentPosition } },
      { provide: BackgroundMode, useValue: { stayAwake, onActivate() {}, enable: async () => {} } },
      { provide: ServerClient, useValue: {} },
      { provide: WholeState, useValue: { ready: async () => {} } },
    ],
  });

  TestBed.inject(LocationTrail).start();
  await vi.advanceTimersByTimeAsync(1000 + 2 * 60_000);
  expect(stayAwake).toHaveBeenCalledTimes(times);
  expect(currentPosition).toHaveBeenCalledTimes(times);
});
