import { inject, Injectable } from '@angular/core';

import { BluetoothSerial, type BluetoothDevice } from '../../platform/bluetooth-serial';
import { ReceiptPrinter } from '../../platform/receipt-printer';
import { Dialogs } from '../overlays/dialogs';

/** The printer driver's code for centred. */
const centred = 1;

/** The one way to the receipt printers. What the phone's Bluetooth answers goes to the caller unchanged. */
@Injectable({ providedIn: 'root' })
export class BluetoothPrinterService {
  private readonly bluetooth = inject(BluetoothSerial);
  private readonly printer = inject(ReceiptPrinter);
  private readonly dialogs = inject(Dialogs);

  /** Switches Bluetooth on; fails when it stays off. */
  isEnableBt(): Promise<void> {
    return this.bluetooth.enable();
  }

  /** The paired devices. */
  searchBt(): Promise<BluetoothDevice[]> {
    return this.bluetooth.list();
  }

  isAvailable(): Promise<boolean> {
    return this.bluetooth.isEnabled();
  }

  connectBT(address: string): Promise<void> {
    return this.bluetooth.connect(address);
  }

  /**
   * Prints a picture, Base64 text without a "data:" head, and tells the user the outcome. It never fails,
   * and resolves when the user has closed the last alert.
   */
  async printImage(address: string, image: string, width: number, height: number): Promise<void> {
    try {
      await this.printer.connect(address);
    } catch (error) {
      return this.tell(`connect to printer fail... ${JSON.stringify(error)}`, 'Dismiss');
    }
    try {
      await this.printer.printImage(image, width, height, centred);
    } catch (error) {
      this.disconnect();
      return this.tell(`print fail... ${JSON.stringify(error)}`, 'Dismiss');
    }
    await this.tell('Print Complete.', 'Done');
    this.disconnect();
  }

  private tell(title: string, button: string): Promise<void> {
    return this.dialogs.alert('', { title, button });
  }

  private disconnect(): void {
    this.printer.disconnect().catch(() => undefined);
  }
}
