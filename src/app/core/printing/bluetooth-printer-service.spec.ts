import { TestBed } from '@angular/core/testing';
import { expect, it } from 'vitest';

import { BluetoothSerial } from '../../platform/bluetooth-serial';
import { ReceiptPrinter } from '../../platform/receipt-printer';
import { Dialogs } from '../overlays/dialogs';
import { BluetoothPrinterService } from './bluetooth-printer-service';

const failure = { name: 'NetworkError', status: 0, message: 'No <paper>' };

it.each([
  ['', ['connect 00:11', 'print /9j/ 384 900 1', 'Print Complete. [Done]', 'disconnect']],
  ['connect', ['connect 00:11', `connect to printer fail... ${JSON.stringify(failure)} [Dismiss]`]],
  [
    'print',
    [
      'connect 00:11',
      'print /9j/ 384 900 1',
      'disconnect',
      `print fail... ${JSON.stringify(failure)} [Dismiss]`,
    ],
  ],
])('prints a receipt when "%s" fails', async (failing, steps) => {
  const happened: string[] = [];
  const step = async (name: string, ...values: unknown[]) => {
    happened.push([name, ...values].join(' '));
    if (name === failing) throw failure;
  };
  const printer = {
    connect: (address: string) => step('connect', address),
    printImage: (...job: unknown[]) => step('print', ...job),
    disconnect: () => step('disconnect'),
  };
  const dialogs = {
    alert: (_: string, { title, button }: { title: string; button: string }) =>
      step(`${title} [${button}]`),
  };
  TestBed.configureTestingModule({
    providers: [
      { provide: BluetoothSerial, useValue: {} },
      { provide: ReceiptPrinter, useValue: printer },
      { provide: Dialogs, useValue: dialogs },
    ],
  });

  await TestBed.inject(BluetoothPrinterService).printImage('00:11', '/9j/', 384, 900);
  expect(happened).toEqual(steps);
});
