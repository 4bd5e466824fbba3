import { Injectable } from '@angular/core';
import { debugWorld } from './debug-world';
import { onPhone } from './on-phone';
import { phonePages } from './phone-pages';
import { showPhonePanel } from './phone-panel';
import { phoneSettings, type LocationMode, type PhoneSettings } from './phone-settings';
import { reporting } from './plain-failure';

/** "DENIED_ALWAYS": the phone does not ask again, and only its settings can still give the permission. */
export type Authorization = 'GRANTED' | 'DENIED' | 'DENIED_ALWAYS';

/** What the phone's settings allow, and the ways to them. */
@Injectable({
  providedIn: 'root',
  useFactory: () => (onPhone ? new PhoneLocationSettings() : new BrowserLocationSettings()),
})
export abstract class LocationSettings {
  abstract isLocationAuthorized(): Promise<boolean>;
  /** Shows the phone's own question and gives the user's answer. */
  abstract requestLocationAuthorization(): Promise<Authorization>;
  abstract isLocationAvailable(): Promise<boolean>;
  abstract isGpsLocationEnabled(): Promise<boolean>;
  abstract getLocationMode(): Promise<LocationMode>;
  abstract isWifiAvailable(): Promise<boolean>;
  abstract switchToLocationSettings(): Promise<void>;
  abstract switchToWifiSettings(): Promise<void>;
  /** Opens the app's own page in the phone's settings. */
  abstract switchToSettings(): Promise<void>;
}

export class PhoneLocationSettings extends LocationSettings {
  isLocationAuthorized(): Promise<boolean> {
    return this.ask('authorized');
  }

  requestLocationAuthorization(): Promise<Authorization> {
    return reporting(async () => {
      const { granted, asksAgain } = await phoneSettings.request({ permission: 'location' });
      return granted ? 'GRANTED' : asksAgain ? 'DENIED' : 'DENIED_ALWAYS';
    });
  }

  isLocationAvailable(): Promise<boolean> {
    return this.ask('location');
  }

  isGpsLocationEnabled(): Promise<boolean> {
    return this.ask('gps');
  }

  getLocationMode(): Promise<LocationMode> {
    return this.ask('mode');
  }

  isWifiAvailable(): Promise<boolean> {
    return this.ask('wifi');
  }

  switchToLocationSettings(): Promise<void> {
    return reporting(() => phonePages.openLocationSettings());
  }

  switchToWifiSettings(): Promise<void> {
    return reporting(() => phonePages.openWifiSettings());
  }

  switchToSettings(): Promise<void> {
    return reporting(() => phonePages.openAppSettings());
  }

  private ask<Name extends keyof PhoneSettings>(name: Name): Promise<PhoneSettings[Name]> {
    return reporting(async () => (await phoneSettings.read())[name]);
  }
}

export class BrowserLocationSettings extends LocationSettings {
  async isLocationAuthorized(): Promise<boolean> {
    return debugWorld().locationSettings?.authorized ?? true;
  }

  async requestLocationAuthorization(): Promise<Authorization> {
    const world = debugWorld();
    if (world.locationSettings?.asksAgain === false) return 'DENIED_ALWAYS';
    world.locationSettings = { ...world.locationSettings, authorized: true };
    return 'GRANTED';
  }

  async isLocationAvailable(): Promise<boolean> {
    return debugWorld().locationSettings?.available ?? true;
  }

  async isGpsLocationEnabled(): Promise<boolean> {
    return debugWorld().locationSettings?.gps ?? true;
  }

  async getLocationMode(): Promise<LocationMode> {
    const highAccuracy = debugWorld().locationSettings?.highAccuracy ?? true;
    return highAccuracy ? 'high_accuracy' : 'device_only';
  }

  async isWifiAvailable(): Promise<boolean> {
    return debugWorld().locationSettings?.wifi ?? true;
  }

  async switchToLocationSettings(): Promise<void> {
    void showPhonePanel('Location settings', 'The phone would now open its location settings.');
  }

  async switchToWifiSettings(): Promise<void> {
    void showPhonePanel('Wi-Fi settings', 'The phone would now open its Wi-Fi settings.');
  }

  async switchToSettings(): Promise<void> {
    void showPhonePanel('App settings', "The phone would now open the app's page in its settings.");
  }
}
