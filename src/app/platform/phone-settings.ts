import { registerPlugin } from '@capacitor/core';

export type LocationMode = 'high_accuracy' | 'device_only' | 'battery_saving' | 'location_off';

export interface PhoneSettings {
  authorized: boolean;
  location: boolean;
  gps: boolean;
  mode: LocationMode;
  wifi: boolean;
}

interface SettingsPlugin {
  read(): Promise<PhoneSettings>;
  /** The phone asks the user unless the permission is there, or was refused for good. */
  request(options: {
    permission: 'location' | 'camera' | 'microphone';
  }): Promise<{ granted: boolean; asksAgain: boolean }>;
}

/** What the phone's settings allow. */
export const phoneSettings = registerPlugin<SettingsPlugin>('VelmoraSettings');
