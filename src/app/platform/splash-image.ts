import { Injectable } from '@angular/core';
import { onPhone } from './on-phone';
import { reporting } from './plain-failure';

/** The picture that covers the app while it starts. */
@Injectable({
  providedIn: 'root',
  useFactory: () => (onPhone ? new PhoneSplashImage() : new BrowserSplashImage()),
})
export abstract class SplashImage {
  abstract hide(): Promise<void>;
}

export class PhoneSplashImage extends SplashImage {
  hide(): Promise<void> {
    return reporting(async () => {
      const { SplashScreen } = await import('@capacitor/splash-screen');
      await SplashScreen.hide();
    });
  }
}

export class BrowserSplashImage extends SplashImage {
  async hide(): Promise<void> {}
}
