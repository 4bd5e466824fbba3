import { Injectable } from '@angular/core';
import { onPhone } from './on-phone';
import { reporting } from './plain-failure';

@Injectable({
  providedIn: 'root',
  useFactory: () => (onPhone ? new PhoneKeyboard() : new BrowserKeyboard()),
})
export abstract class Keyboard {
  abstract hide(): Promise<void>;
}

export class PhoneKeyboard extends Keyboard {
  hide(): Promise<void> {
    return reporting(async () => {
      const { Keyboard: plugin } = await import('@capacitor/keyboard');
      await plugin.hide();
    });
  }
}

export class BrowserKeyboard extends Keyboard {
  /** On a phone's browser the keyboard goes with the focus. */
  async hide(): Promise<void> {
    (document.activeElement as HTMLElement | null)?.blur();
  }
}
