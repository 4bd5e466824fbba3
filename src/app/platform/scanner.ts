import { Injectable } from '@angular/core';
import type {
  CapacitorBarcodeScannerAndroidScanningLibrary,
  CapacitorBarcodeScannerOptions,
} from '@capacitor/barcode-scanner';
import { registerPlugin } from '@capacitor/core';
import { debugWorld } from './debug-world';
import { onPhone } from './on-phone';
import { scanInBrowser } from './browser-scanner';
import { permit } from './permission';
import { plainFailure, reporting } from './plain-failure';

/** A phone's scanner has a page of its own, which takes over the orientation and the prompt alone. */
export interface ScannerOptions {
  orientation: 'portrait' | 'landscape';
  showTorchButton: boolean;
  showFlipCameraButton: boolean;
  /** How long the result stays on the scanner's own page, in ms. */
  resultDisplayDuration: number;
  prompt: string;
}

@Injectable({
  providedIn: 'root',
  useFactory: () => (onPhone ? new PhoneScanner() : new BrowserScanner()),
})
export abstract class Scanner {
  /** The text of one barcode or QR code; empty when the user backed out. */
  abstract scan(options: ScannerOptions): Promise<{ text: string }>;
}

interface ScannerPlugin {
  scanBarcode(options: CapacitorBarcodeScannerOptions): Promise<{ ScanResult: string }>;
}

const allKinds = 17;
const cancelled = 'OS-PLUG-BARC-0006';

export class PhoneScanner extends Scanner {
  /** Its package would bring a whole scanner for browsers along, so only its types are used. */
  private readonly plugin = registerPlugin<ScannerPlugin>('CapacitorBarcodeScanner');

  async scan({ prompt, orientation }: ScannerOptions): Promise<{ text: string }> {
    try {
      await permit('camera');
      const { ScanResult } = await this.plugin.scanBarcode({
        hint: allKinds,
        scanInstructions: prompt,
        cameraDirection: 1,
        scanOrientation: orientation === 'landscape' ? 2 : 1,
        // The other one needs a download by the shop's services before its first scan.
        android: { scanningLibrary: 'zxing' as CapacitorBarcodeScannerAndroidScanningLibrary },
      });
      return { text: ScanResult };
    } catch (error) {
      const failure = plainFailure(error);
      if (failure.name === cancelled) return { text: '' };
      throw failure;
    }
  }
}

export class BrowserScanner extends Scanner {
  scan(options: ScannerOptions): Promise<{ text: string }> {
    document.dispatchEvent(new Event('pause'));
    return reporting(async () => {
      await permit('camera');
      const text = debugWorld().scans?.shift() ?? (await scanInBrowser(options.prompt));
      return { text };
    });
  }
}
