import { ChangeDetectionStrategy, Component } from '@angular/core';

/** The one button of a form or panel that leads on: full width, in the app's main colour. */
@Component({
  selector: 'button[app-main-button]',
  template: `<ng-content />`,
  styles: `
    :host {
      display: block;
      width: 100%;
      min-height: 52px;
      padding: 8px 16px;
      border-radius: var(--app-corner-s);
      background: var(--app-primary);
      color: #fff;
      font-size: var(--app-text);
      font-weight: 600;
      text-transform: uppercase;
      letter-spacing: 0.03em;
    }

    :host(:active) {
      background: var(--app-primary-dark);
    }

    :host(:disabled) {
      opacity: 0.5;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MainButton {}
