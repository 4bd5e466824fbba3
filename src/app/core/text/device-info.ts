/** The description of the phone that sign-in and the uploads send as JSON text. */
export interface DeviceInfo {
  /** The version of the hybrid-app runtime. */
  cordova: string;
  model: string;
  platform: string;
  uuid: string;
  /** The version of the operating system. */
  version: string;
  manufacturer: string;
  serial: string;
}

/** What the phone-information service knows; nothing at all when the app runs in a browser. */
export type DeviceDescription = { readonly [K in keyof DeviceInfo]?: string | null };

/** Every member in the order the server expects, the empty text where the service has no value. */
export function funGetDeviceInfo(device: DeviceDescription | null | undefined): DeviceInfo {
  return {
    cordova: device?.cordova ?? '',
    model: device?.model ?? '',
    platform: device?.platform ?? '',
    uuid: device?.uuid ?? '',
    version: device?.version ?? '',
    manufacturer: device?.manufacturer ?? '',
    serial: device?.serial ?? '',
  };
}
