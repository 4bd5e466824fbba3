import { booleanAttribute, ChangeDetectionStrategy, Component, input } from '@angular/core';

/**
 * The one button of a form or panel that leads on: full width, in the app's main colour. One beside it
 * is the `second`, and plain.
 */
@Component({
  selector: 'button[app-main-button]',
  template: `<ng-content />`,
  host: { '[class.second]': 'second()' },
  styles: `
    :host {
      display: block;
      width: 100%;
      min-height: 52px;
      padding: var(--app-gap-s) var(--app-gap);
      border-radius: var(--app-corner-s);
      background: var(--app-primary);
      color: var(--app-on-color);
      font-size: var(--app-text);
      font-weight: 600;
      text-transform: uppercase;
      letter-spacing: 0.03em;
    }

    :host(:active) {
      background: var(--app-primary-dark);
    }

    :host(:focus-visible) {
      outline-offset: 2px;
    }

    :host(.second) {
      background: var(--app-surface);
      box-shadow: inset 0 0 0 1px var(--app-line);
      color: var(--app-primary);
    }

    :host(.second:active) {
      background: var(--app-primary-pale);
    }

    :host(:disabled) {
      opacity: 0.5;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MainButton {
  readonly second = input(false, { transform: booleanAttribute });
}
