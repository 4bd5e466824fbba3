import { inject, Injectable } from '@angular/core';
import { fromBase64 } from './base64';
import { BluetoothSerial } from './bluetooth-serial';
import { debugWorld } from './debug-world';
import { onPhone } from './on-phone';
import { element, showPhonePanel } from './phone-panel';
import { reporting } from './plain-failure';
import { printReceipt, stripHeight } from './receipt-print';

/** The Datecs driver: prints a finished picture on any receipt printer that speaks ESC/POS. */
@Injectable({
  providedIn: 'root',
  useFactory: () => (onPhone ? new PhoneReceiptPrinter() : new BrowserReceiptPrinter()),
})
export abstract class ReceiptPrinter {
  protected readonly bluetooth = inject(BluetoothSerial);
  /** The printer that was connected last. */
  protected address = '';

  connect(address: string): Promise<void> {
    this.address = address;
    return this.bluetooth.connect(address);
  }

  /**
   * The picture is a JPEG or PNG as Base64 text without a "data:" head, its size is in pixels.
   * Alignment 0: left, 1: centre, 2: right.
   */
  abstract printImage(
    image: string,
    width: number,
    height: number,
    alignment: number,
  ): Promise<void>;

  disconnect(): Promise<void> {
    return this.bluetooth.disconnect();
  }
}

export class PhoneReceiptPrinter extends ReceiptPrinter {
  printImage(image: string, width: number, height: number, alignment: number): Promise<void> {
    return reporting(async () => {
      const picture = await createImageBitmap(fromBase64(image));
      const canvas = new OffscreenCanvas(width, stripHeight);
      const drawing = canvas.getContext('2d', { willReadFrequently: true });
      if (!drawing) throw new DOMException('The picture is too large.', 'QuotaExceededError');
      // What is transparent on the screen is paper on the printer.
      drawing.fillStyle = '#fff';
      const rows = (top: number, count: number) => {
        drawing.fillRect(0, 0, width, count);
        drawing.drawImage(picture, 0, -top, width, height);
        return drawing.getImageData(0, 0, width, count).data;
      };
      try {
        await printReceipt(this.bluetooth, this.address, { width, height, rows }, alignment);
      } finally {
        picture.close();
      }
    });
  }
}

export class BrowserReceiptPrinter extends ReceiptPrinter {
  printImage(image: string, width: number): Promise<void> {
    return reporting(() => {
      const message = debugWorld().printerFails?.print;
      if (message) throw { name: 'NetworkError', status: 0, message };
      const paper = element('img', {
        display: 'block',
        maxWidth: '100%',
        border: '1px solid #ccc',
      });
      // The first letter of a PNG's Base64 text is always "i", that of a JPEG "/".
      paper.src = `data:image/${image.startsWith('/') ? 'jpeg' : 'png'};base64,${image}`;
      paper.width = width;
      paper.alt = 'The printed receipt';
      void showPhonePanel('Receipt printer', 'The printer would now print:', paper);
    });
  }
}
