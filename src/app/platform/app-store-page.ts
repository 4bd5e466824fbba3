import { Injectable } from '@angular/core';
import { onPhone } from './on-phone';
import { phonePages } from './phone-pages';
import { showPhonePanel } from './phone-panel';
import { reporting } from './plain-failure';

@Injectable({
  providedIn: 'root',
  useFactory: () => (onPhone ? new PhoneAppStorePage() : new BrowserAppStorePage()),
})
export abstract class AppStorePage {
  abstract open(packageName: string): Promise<void>;
}

export class PhoneAppStorePage extends AppStorePage {
  open(packageName: string): Promise<void> {
    return reporting(() => phonePages.openStore({ packageName }));
  }
}

export class BrowserAppStorePage extends AppStorePage {
  async open(packageName: string): Promise<void> {
    void showPhonePanel('App store', `The phone would now open the store page of ${packageName}.`);
  }
}
