import { registerPlugin } from '@capacitor/core';

/** The phone's own pages and apps that the app can only ask the system to open. */
export interface PhonePagesPlugin {
  openLocationSettings(): Promise<void>;
  openWifiSettings(): Promise<void>;
  /** The app's own page, with its permissions. */
  openAppSettings(): Promise<void>;
  /** Starts the call at once, without a choice of app. */
  dial(options: { number: string }): Promise<void>;
  openStore(options: { packageName: string }): Promise<void>;
}

export const phonePages = registerPlugin<PhonePagesPlugin>('VelmoraPhonePages');
