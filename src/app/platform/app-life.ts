import { Injectable } from '@angular/core';
import { onPhone } from './on-phone';
import { showPhonePanel } from './phone-panel';
import { reporting } from './plain-failure';

/** What the phone does with the app as a whole. */
@Injectable({
  providedIn: 'root',
  useFactory: () => (onPhone ? new PhoneAppLife() : new BrowserAppLife()),
})
export abstract class AppLife {
  /** Replaces what the hardware back button does. */
  abstract onBackButton(listener: () => void): void;
  /** Called each time the app goes to the back, also when it opens the camera. The phone may end it there. */
  abstract onPause(listener: () => void): void;
  /** Called each time the app comes back to the front. */
  abstract onResume(listener: () => void): void;
  abstract close(): Promise<void>;
}

export class PhoneAppLife extends AppLife {
  onBackButton(listener: () => void): void {
    void import('@capacitor/app').then(({ App }) => App.addListener('backButton', listener));
  }

  onPause(listener: () => void): void {
    void import('@capacitor/app').then(({ App }) => App.addListener('pause', listener));
  }

  onResume(listener: () => void): void {
    void import('@capacitor/app').then(({ App }) => App.addListener('resume', listener));
  }

  close(): Promise<void> {
    return reporting(async () => {
      const { App } = await import('@capacitor/app');
      await App.exitApp();
    });
  }
}

/**
 * A "backbutton" event on the document stands for a press of the hardware button, and a "pause" for the camera
 * or the scanner, which covers the app.
 */
export class BrowserAppLife extends AppLife {
  onBackButton(listener: () => void): void {
    document.addEventListener('backbutton', listener);
    // The browser's own back button would leave the app; an entry before it catches the press.
    history.pushState(null, '');
    addEventListener('popstate', () => {
      history.pushState(null, '');
      listener();
    });
  }

  onPause(listener: () => void): void {
    document.addEventListener('pause', listener);
    document.addEventListener('visibilitychange', () => {
      if (document.hidden) listener();
    });
  }

  onResume(listener: () => void): void {
    document.addEventListener('resume', listener);
    document.addEventListener('visibilitychange', () => {
      if (!document.hidden) listener();
    });
  }

  /** Like a phone's user, who finds the app closed and opens it again. */
  async close(): Promise<void> {
    const text = 'The phone would now close the app. It starts again from here.';
    void showPhonePanel('App closed', text).then(() => location.reload());
  }
}
