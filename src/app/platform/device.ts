import { Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { debugWorld } from './debug-world';
import { onPhone } from './on-phone';
import { reporting } from './plain-failure';

/** The members are in the order in which the server gets them. */
export interface DeviceInfo {
  /** The version of the runtime that carries the web view. */
  cordova: string;
  model: string;
  platform: DevicePlatform;
  uuid: string;
  version: string;
  manufacturer: string;
  serial: string;
}

/** null: there is no phone underneath. */
export type DevicePlatform = 'Android' | 'iOS' | null;

@Injectable({
  providedIn: 'root',
  useFactory: () => (onPhone ? new PhoneDevice() : new BrowserDevice()),
})
export abstract class Device {
  /** Known at once; everything else has to be asked for. */
  abstract get platform(): DevicePlatform;
  abstract info(): Promise<DeviceInfo>;
}

/** Android gives the serial number to system apps only and answers all others with this word. */
const hiddenSerial = 'unknown';

export class PhoneDevice extends Device {
  readonly platform = Capacitor.getPlatform() === 'ios' ? 'iOS' : 'Android';

  info(): Promise<DeviceInfo> {
    return reporting(async () => {
      const { Device: plugin } = await import('@capacitor/device');
      const [{ identifier }, info] = await Promise.all([plugin.getId(), plugin.getInfo()]);
      return {
        cordova: info.webViewVersion,
        model: info.model,
        platform: this.platform,
        uuid: identifier,
        version: info.osVersion,
        manufacturer: info.manufacturer,
        serial: hiddenSerial,
      };
    });
  }
}

export class BrowserDevice extends Device {
  get platform(): DevicePlatform {
    const { platform } = debugWorld();
    return platform === undefined ? 'Android' : platform;
  }

  async info(): Promise<DeviceInfo> {
    return {
      cordova: 'browser',
      model: 'Browser',
      platform: this.platform,
      uuid: lastingId(),
      version: '14',
      manufacturer: 'Velmora',
      serial: hiddenSerial,
    };
  }
}

/** The server ties an account to a device, so the same browser must stay the same device. */
function lastingId(): string {
  const key = 'velmoraDeviceId';
  let id = localStorage.getItem(key);
  if (!id) {
    const bytes = crypto.getRandomValues(new Uint8Array(8));
    id = Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0')).join('');
    localStorage.setItem(key, id);
  }
  return id;
}
