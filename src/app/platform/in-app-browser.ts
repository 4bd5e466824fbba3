import { Injectable } from '@angular/core';
import { onPhone } from './on-phone';
import { reporting } from './plain-failure';

/** Shows a web page over the app; the way back is the page's own Close. */
@Injectable({
  providedIn: 'root',
  useFactory: () => (onPhone ? new PhoneInAppBrowser() : new BrowserInAppBrowser()),
})
export abstract class InAppBrowser {
  abstract open(address: string): Promise<void>;
}

export class PhoneInAppBrowser extends InAppBrowser {
  open(url: string): Promise<void> {
    return reporting(async () => {
      const { Browser } = await import('@capacitor/browser');
      await Browser.open({ url });
    });
  }
}

export class BrowserInAppBrowser extends InAppBrowser {
  async open(address: string): Promise<void> {
    window.open(address, '_blank', 'noopener');
  }
}
