import { Injectable } from '@angular/core';
import { onPhone } from './on-phone';
import { reporting } from './plain-failure';

export type Orientation = 'portrait' | 'landscape';

@Injectable({
  providedIn: 'root',
  useFactory: () => (onPhone ? new PhoneScreenOrientation() : new BrowserScreenOrientation()),
})
export abstract class ScreenOrientation {
  abstract lock(orientation: Orientation): Promise<void>;
}

export class PhoneScreenOrientation extends ScreenOrientation {
  lock(orientation: Orientation): Promise<void> {
    return reporting(async () => {
      const { ScreenOrientation: plugin } = await import('@capacitor/screen-orientation');
      await plugin.lock({ orientation });
    });
  }
}

/** A browser turns its page only when that fills the whole screen, and a desktop never does. */
export class BrowserScreenOrientation extends ScreenOrientation {
  async lock(): Promise<void> {}
}
