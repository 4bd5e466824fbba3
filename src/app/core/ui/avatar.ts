import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** The initial letter of an outlet, a depot or a person in a coloured circle. */
@Component({
  selector: 'app-avatar',
  template: `{{ letter() }}`,
  host: { 'aria-hidden': 'true', '[style.background]': `'#' + color()` },
  styles: `
    :host {
      display: grid;
      flex: none;
      place-items: center;
      width: 40px;
      height: 40px;
      overflow: hidden;
      border-radius: 50%;
      color: var(--app-ink);
      font-size: var(--app-text-m);
      font-weight: 600;
      line-height: 1;
      text-transform: uppercase;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class Avatar {
  readonly letter = input.required<string>();
  /** Six hexadecimal digits, an entry of the app's `list_color`: all are light enough for dark letters. */
  readonly color = input.required<string>();
}
