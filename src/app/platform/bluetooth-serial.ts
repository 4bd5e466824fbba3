import { Injectable } from '@angular/core';
import { registerPlugin } from '@capacitor/core';
import { toBase64 } from './base64';
import { debugWorld } from './debug-world';
import { onPhone } from './on-phone';
import { reporting } from './plain-failure';

export interface BluetoothDevice {
  name: string;
  /** The address to connect to. */
  id: string;
}

@Injectable({
  providedIn: 'root',
  useFactory: () => (onPhone ? new PhoneBluetoothSerial() : new BrowserBluetoothSerial()),
})
export abstract class BluetoothSerial {
  /** Asks the user to switch Bluetooth on; fails when it stays off. */
  abstract enable(): Promise<void>;
  abstract isEnabled(): Promise<boolean>;
  /** The paired devices. */
  abstract list(): Promise<BluetoothDevice[]>;
  /** One device at a time: a new connection ends the one before. */
  abstract connect(address: string): Promise<void>;
  /** Resolves when the device has taken nearly all of it, not when the phone has. */
  abstract write(bytes: Uint8Array<ArrayBuffer>): Promise<void>;
  /** The first byte that the device answers; undefined when it says nothing in time. */
  abstract ask(question: Uint8Array<ArrayBuffer>, millis: number): Promise<number | undefined>;
  abstract disconnect(): Promise<void>;
}

interface BluetoothPlugin {
  enable(): Promise<void>;
  isEnabled(): Promise<{ enabled: boolean }>;
  list(): Promise<{ devices: BluetoothDevice[] }>;
  connect(options: { address: string }): Promise<void>;
  write(options: { bytes: string }): Promise<void>;
  ask(options: { bytes: string; millis: number }): Promise<{ answer?: number }>;
  disconnect(): Promise<void>;
}

export class PhoneBluetoothSerial extends BluetoothSerial {
  private readonly plugin = registerPlugin<BluetoothPlugin>('VelmoraBluetooth');

  enable(): Promise<void> {
    return reporting(() => this.plugin.enable());
  }

  isEnabled(): Promise<boolean> {
    return reporting(async () => (await this.plugin.isEnabled()).enabled);
  }

  list(): Promise<BluetoothDevice[]> {
    return reporting(async () => (await this.plugin.list()).devices);
  }

  connect(address: string): Promise<void> {
    return reporting(() => this.plugin.connect({ address }));
  }

  write(bytes: Uint8Array<ArrayBuffer>): Promise<void> {
    return reporting(async () => this.plugin.write({ bytes: await toBase64(new Blob([bytes])) }));
  }

  ask(question: Uint8Array<ArrayBuffer>, millis: number): Promise<number | undefined> {
    return reporting(async () => {
      const bytes = await toBase64(new Blob([question]));
      return (await this.plugin.ask({ bytes, millis })).answer;
    });
  }

  disconnect(): Promise<void> {
    return reporting(() => this.plugin.disconnect());
  }
}

/** No device answers in a browser: what is written to it is the printer's to show. */
export class BrowserBluetoothSerial extends BluetoothSerial {
  async enable(): Promise<void> {
    debugWorld().bluetooth = true;
  }

  async isEnabled(): Promise<boolean> {
    return debugWorld().bluetooth !== false;
  }

  async list(): Promise<BluetoothDevice[]> {
    return (
      debugWorld().bluetoothDevices ?? [{ name: 'Star receipt printer', id: '00:11:62:00:00:01' }]
    );
  }

  connect(): Promise<void> {
    return reporting(() => {
      const message = debugWorld().printerFails?.connect;
      if (message) throw { name: 'NetworkError', status: 0, message };
    });
  }

  async write(): Promise<void> {}

  async ask(): Promise<undefined> {
    return undefined;
  }

  async disconnect(): Promise<void> {}
}
