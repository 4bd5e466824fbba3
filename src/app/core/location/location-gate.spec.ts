import { TestBed } from '@angular/core/testing';
import { beforeEach, describe, expect, it, vi } from 'vitest';

import { AppLife } from '../../platform/app-life';
import { Geolocation } from '../../platform/geolocation';
import { LocationSettings } from '../../platform/location-settings';
import { Busy } from '../overlays/busy';
import { Dialogs } from '../overlays/dialogs';
import { AppState, resetAppState } from '../state/app-state';
import { LocationGate, noFixText, type Reaction } from './location-gate';

/** What the phone answers, question by question in their order. */
const allOn: Record<string, unknown> = {
  isLocationAuthorized: true,
  isLocationAvailable: true,
  isGpsLocationEnabled: true,
  getLocationMode: 'high_accuracy',
  isWifiAvailable: true,
};

let gate: LocationGate;
let happened: string[];
let alert: ReturnType<typeof vi.fn>;

function phone(answers: Record<string, unknown>): void {
  happened = [];
  const settings = Object.fromEntries(
    [
      ...Object.keys(allOn),
      'requestLocationAuthorization',
      'switchToLocationSettings',
      'switchToWifiSettings',
      'switchToSettings',
    ].map((question) => [
      question,
      async () => {
        happened.push(question);
        const answer = { ...allOn, ...answers }[question];
        if (answer instanceof Error) throw { name: '', status: 0, message: answer.message };
        return answer;
      },
    ]),
  );
  alert = vi.fn(async () => void happened.push('alert'));
  TestBed.configureTestingModule({
    providers: [
      { provide: LocationSettings, useValue: settings },
      { provide: Geolocation, useValue: {} },
      { provide: Busy, useValue: {} },
      { provide: Dialogs, useValue: { alert } },
      { provide: AppLife, useValue: { close: async () => void happened.push('close') } },
    ],
  });
  gate = TestBed.inject(LocationGate);
}

beforeEach(() => resetAppState());

describe('the check of the location settings', () => {
  const failed = new Error('Not <b>known</b>');

  it.each([
    [{}, 5, { state: true }],
    [{ isLocationAvailable: false }, 2, { error: 1, step_error: 'check_location_turn_on' }],
    [{ isGpsLocationEnabled: false }, 3, { error: 1, step_error: 'check_location_method' }],
    [{ getLocationMode: 'device_only' }, 4, { error: 1, step_error: 'check_location_method' }],
    [{ isWifiAvailable: false }, 5, { error: 1, step_error: 'check_wifi' }],
    [
      { isLocationAuthorized: failed },
      1,
      { error: 2, message: 'Not <b>known</b> (isLocationAuthorized)' },
    ],
    [{ getLocationMode: failed }, 4, { error: 2, message: 'Not <b>known</b> (getLocationMode)' }],
    [
      { isLocationAuthorized: false, requestLocationAuthorization: 'GRANTED' },
      2,
      { error: 0, message: 'GRANTED (error:0 requestLocationAuthorization)' },
    ],
    [
      { isLocationAuthorized: false, requestLocationAuthorization: failed },
      2,
      { error: 2, message: 'Not <b>known</b> (requestLocationAuthorization)' },
    ],
  ])('settles %o after %i questions', async (answers, asked, outcome) => {
    phone(answers);
    const status = await gate.checkSettingLocationServiceRequired();
    expect(status).toMatchObject({ state: false, ...outcome });
    expect(AppState.statusLocationService).toBe(status);
    expect(happened).toHaveLength(asked);
  });

  it('asks nothing when there is no phone underneath', async () => {
    phone({ isLocationAvailable: false });
    AppState.device = { platform: null };
    expect(await gate.checkSettingLocationServiceRequired()).toEqual({ state: true });
    expect(happened).toEqual([]);
  });
});

describe('what the user is told', () => {
  const off = { isWifiAvailable: false };
  const unknown = { isWifiAvailable: new Error('<b>') };
  const asked = { isLocationAuthorized: false, requestLocationAuthorization: 'DENIED' };
  const refused = { ...asked, requestLocationAuthorization: 'DENIED_ALWAYS' };
  const page = ['alert', 'switchToWifiSettings'];
  const appPage = ['alert', 'switchToSettings'];

  it.each<[Reaction, Record<string, unknown>, string[]]>([
    ['full', off, page],
    ['full', unknown, ['alert']],
    ['full', asked, ['alert']],
    ['full', refused, appPage],
    ['short', off, page],
    ['short', unknown, ['alert']],
    ['short', asked, []],
    ['short', refused, appPage],
    ['quiet', off, []],
    ['quiet', unknown, []],
    ['quiet', refused, []],
    ['own', off, []],
    ['own', unknown, ['alert']],
    ['own', refused, appPage],
  ])('%s: %o gives %j', async (reaction, answers, told) => {
    phone(answers);
    expect(await gate.pass(reaction)).toBe(false);
    const questions = [...Object.keys(allOn), 'requestLocationAuthorization'];
    expect(happened.filter((step) => !questions.includes(step))).toEqual(told);
  });

  it('the advice leads out of the app when it is given at the start', async () => {
    phone(off);
    const status = await gate.checkSettingLocationServiceRequired();
    happened = [];
    await gate.messageSettingLocationServiceRequired(status, 1);
    expect(happened).toEqual([...page, 'close']);
  });

  it('a double tap leads to the settings once', async () => {
    phone(off);
    await Promise.all([gate.pass('short'), gate.pass('short')]);
    expect(happened.filter((step) => step === 'switchToWifiSettings')).toHaveLength(1);
  });

  it('shows a status and errors as typed', async () => {
    phone(unknown);
    await gate.pass('short');
    expect(alert.mock.lastCall?.[0].html).toBe('&lt;b&gt; (isWifiAvailable)');
    expect(noFixText({ message: '<b>' }).html).toMatch(
      /^Unable to get location\.<br\/><b>.*&quot;High accuracy&quot;\.<\/b><br\/>{&quot;message&quot;:&quot;&lt;b&gt;&quot;}$/,
    );
  });
});
