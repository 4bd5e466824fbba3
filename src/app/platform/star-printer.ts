import { inject, Injectable } from '@angular/core';
import { BluetoothSerial } from './bluetooth-serial';

export interface StarPort {
  portName: string;
  macAddress: string;
  modelName: string;
}

/** Finds the Star printers among the paired devices, on a phone as in a browser. */
@Injectable({ providedIn: 'root' })
export class StarPrinter {
  private readonly bluetooth = inject(BluetoothSerial);

  async searchPorts(): Promise<StarPort[]> {
    const devices = await this.bluetooth.list();
    return devices.filter(isStar).map(({ name, id }) => ({
      portName: `BT:${id}`,
      macAddress: id,
      modelName: name,
    }));
  }
}

/** The maker's own block of Bluetooth addresses; a printer can be given any name. */
function isStar({ name, id }: { name: string; id: string }): boolean {
  return id.startsWith('00:11:62') || /^star\b/i.test(name);
}
