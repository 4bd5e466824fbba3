import { inject, Injectable } from '@angular/core';

import { failureOf } from '../core/failure';
import { Dialogs } from '../core/overlays/dialogs';
import type { Markup } from '../core/overlays/markup';
import { BluetoothPrinterService } from '../core/printing/bluetooth-printer-service';

/** What the user reads about Bluetooth; each screen has its own texts. */
export interface BluetoothTexts {
  title: string;
  isOff: string;
  cancel: string;
  turnOn: string;
  staysOff: string;
  unknown: (reason: string) => string | Markup;
  /** Closes an alert; empty: the app's usual one. */
  ok?: string;
}

/** Makes sure that Bluetooth is on before a printer is looked for or used. */
@Injectable({ providedIn: 'root' })
export class BluetoothCheck {
  private readonly printers = inject(BluetoothPrinterService);
  private readonly dialogs = inject(Dialogs);

  /** Offers to switch it on. False: it stays off, and the user knows. */
  async isReady(texts: BluetoothTexts): Promise<boolean> {
    const { title, isOff, cancel: no, turnOn: yes, staysOff, unknown, ok: button } = texts;
    for (;;) {
      try {
        if (await this.printers.isAvailable()) return true;
      } catch (error) {
        await this.dialogs.alert(unknown(failureOf(error).message), { button });
        return false;
      }
      if (!(await this.dialogs.ask(isOff, { title, no, yes }))) return false;
      try {
        await this.printers.isEnableBt();
      } catch {
        await this.dialogs.alert(staysOff);
        return false;
      }
    }
  }
}
