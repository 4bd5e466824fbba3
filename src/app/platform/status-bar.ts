import { Injectable } from '@angular/core';
import { onPhone } from './on-phone';

/** The bar only decorates: a phone that cannot change it is no failure, so nothing is reported. */
@Injectable({
  providedIn: 'root',
  useFactory: () => (onPhone ? new PhoneStatusBar() : new BrowserStatusBar()),
})
export abstract class StatusBar {
  /** Whether the app's content lies under the bar. */
  abstract overlay(on: boolean): void;
  /** "#RRGGBB", or "#AARRGGBB" with the opacity first. */
  abstract color(color: string): void;
  abstract show(): void;
  abstract hide(): void;
}

export class PhoneStatusBar extends StatusBar {
  overlay(on: boolean): void {
    this.change((plugin) => plugin.setOverlaysWebView({ overlay: on }));
  }

  color(color: string): void {
    // The plugin takes the opacity last.
    const rgba = color.replace(/^#(..)(......)$/, '#$2$1');
    // The screens shine through. By itself the plugin puts light signs on every dark colour.
    this.change((plugin) => plugin.setStyle({ style: 'LIGHT' as Style }));
    this.change((plugin) => plugin.setBackgroundColor({ color: rgba }));
  }

  show(): void {
    this.change((plugin) => plugin.show());
  }

  hide(): void {
    this.change((plugin) => plugin.hide());
  }

  private change(call: (plugin: Plugin) => Promise<void>): void {
    import('@capacitor/status-bar').then(({ StatusBar }) => call(StatusBar)).catch(() => undefined);
  }
}

type Plugin = import('@capacitor/status-bar').StatusBarPlugin;
type Style = import('@capacitor/status-bar').Style;

/** The browser's own bars are not the page's to change. */
export class BrowserStatusBar extends StatusBar {
  overlay(): void {}
  color(): void {}
  show(): void {}
  hide(): void {}
}
