import { Injectable } from '@angular/core';
import { onPhone } from './on-phone';
import { phonePages } from './phone-pages';
import { showPhonePanel } from './phone-panel';
import { reporting } from './plain-failure';

@Injectable({
  providedIn: 'root',
  useFactory: () => (onPhone ? new PhoneDialler() : new BrowserDialler()),
})
export abstract class Dialler {
  /** Starts the call at once; resolves when the phone has taken it. */
  abstract call(number: string): Promise<void>;
}

export class PhoneDialler extends Dialler {
  call(number: string): Promise<void> {
    return reporting(() => phonePages.dial({ number }));
  }
}

export class BrowserDialler extends Dialler {
  async call(number: string): Promise<void> {
    void showPhonePanel('Phone call', `The phone would now dial ${number}.`);
  }
}
