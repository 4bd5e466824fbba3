/** How the pretended phone behaves. Every part can change while the app runs. */
export interface DebugWorld {
  /** What the device reports as its platform; null: no phone underneath. */
  platform?: 'Android' | 'iOS' | null;
  connection?: 'wifi' | '2g' | '3g' | '4g' | '5g' | 'ethernet' | 'cellular' | 'unknown' | 'none';
  /** The position of every fix; null: no fix can be had. Left out: the browser's own position. */
  position?: { latitude: number; longitude: number; accuracy?: number } | null;
  /** A setting that is false is switched off on the phone. */
  locationSettings?: {
    authorized?: boolean;
    /** false: the user has refused the permission for good, and the phone does not ask for it again. */
    asksAgain?: boolean;
    available?: boolean;
    gps?: boolean;
    highAccuracy?: boolean;
    wifi?: boolean;
  };
  /** false: Bluetooth is switched off until the app switches it on. */
  bluetooth?: boolean;
  /** The paired Bluetooth devices. Left out: one receipt printer. */
  bluetoothDevices?: { name: string; id: string }[];
  /** What the receipt printer answers instead of connecting or printing. */
  printerFails?: { connect?: string; print?: string };
  /** What the user has refused for good. */
  refused?: ('camera' | 'microphone')[];
  /** The next camera pictures as data addresses, taken one after another; then the file picker opens. */
  pictures?: string[];
  /** The next scanned texts, taken one after another; then the real scanner opens. */
  scans?: string[];
  /** Values put into the key-value store before the app reads it for the first time. */
  stored?: Record<string, unknown>;
  /** Every read or write of the key-value store fails while this is set. */
  storeFails?: { read?: boolean; write?: boolean };
}

declare global {
  var velmoraWorld: DebugWorld | undefined;
}
