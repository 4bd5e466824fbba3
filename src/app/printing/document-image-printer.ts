import { inject, Injectable, signal } from '@angular/core';

import { failureOf } from '../core/failure';
import { Navigation } from '../core/navigation/navigation';
import { oneAtATime } from '../core/one-at-a-time';
import { Busy } from '../core/overlays/busy';
import { Dialogs } from '../core/overlays/dialogs';
import { markup } from '../core/overlays/markup';
import { BluetoothPrinterService } from '../core/printing/bluetooth-printer-service';
import type { PrinterConfig } from '../records/printer-config';
import { BluetoothCheck, type BluetoothTexts } from './bluetooth-check';
import { ChosenPrinter } from './chosen-printer';
import { paint } from './paint';

/** What the user reads while a document is printed; each kind of document has its own texts. */
export interface PrintTexts extends BluetoothTexts {
  /** Tells that no printer is set up; in English unless given. */
  lacksPrinter?: string;
  /** Leads to the printer set-up. */
  config: string;
  /** Leaves the document unprinted where no printer is set up. */
  noConfig: string;
}

/** Prints a document as one picture on the printer that was set up, and offers to set one up. */
@Injectable({ providedIn: 'root' })
export class DocumentImagePrinter {
  private readonly navigation = inject(Navigation);
  private readonly dialogs = inject(Dialogs);
  private readonly busy = inject(Busy);
  private readonly bluetooth = inject(BluetoothCheck);
  private readonly printers = inject(BluetoothPrinterService);
  private readonly chosen = inject(ChosenPrinter);
  private readonly once = oneAtATime();

  /** Until the printer has answered. A second job would break off the first: there is one line to printers. */
  readonly isPrinting = signal(false);

  async print(area: HTMLElement, texts: PrintTexts): Promise<void> {
    await this.once(async () => {
      const config = await this.config(texts);
      if (!config || !(await this.bluetooth.isReady(texts))) return;
      this.isPrinting.set(true);
      try {
        await this.printOut(area, config, texts);
      } finally {
        this.isPrinting.set(false);
      }
    });
  }

  private async config({
    lacksPrinter = "Don't have printer config on device yet!",
    noConfig,
    config,
  }: PrintTexts): Promise<PrinterConfig | undefined> {
    const chosen = await this.chosen.read();
    if (chosen) return chosen;
    if (!(await this.dialogs.ask(lacksPrinter, { no: noConfig, yes: config }))) return undefined;
    const saved = await this.navigation.modal('PrinterSetupScreen', { is_modal: 1 });
    return saved === 1 ? this.chosen.read() : undefined;
  }

  private async printOut(
    area: HTMLElement,
    config: PrinterConfig,
    { ok: button }: PrintTexts,
  ): Promise<void> {
    const address = config.brand === 'Star' ? config.printer.macAddress : config.printer.id;
    if (!address) {
      return this.dialogs.alert('Invalid Printer for print, please try again.', { button });
    }
    try {
      const picture = await this.busy.run(() => pictureOf(area, config));
      if (!picture) return;
      await this.printers.printImage(address, picture.image, picture.width, picture.height);
    } catch (error) {
      const reason = failureOf(error).message;
      await this.dialogs.alert(markup`error while converting to canvas(${reason})`, { button });
    }
  }
}

async function pictureOf(area: HTMLElement, config: PrinterConfig) {
  const canvas = await paint(area, scaleOf(config));
  const { width, height } = canvas;
  const type = config.brand === 'Star' ? 'image/png' : 'image/jpeg';
  // At once, and not in the idle moments that a cheap phone hardly has.
  const [, image] = canvas.toDataURL(type, 0.95).split(',');
  if (!image) throw new DOMException('The document is too long.', 'QuotaExceededError');
  return { image, width, height };
}

/** Dots of the printer for each pixel of the document. */
function scaleOf({ brand, paper_width }: PrinterConfig): number {
  if (paper_width === '58') return brand === 'Star' ? 0.98 : 1.13;
  return { '80': 1.7, '112': 2 }[paper_width] ?? 1;
}
