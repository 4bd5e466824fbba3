import { booleanAttribute, ChangeDetectionStrategy, Component, input } from '@angular/core';

/**
 * Shows a number that is typed on the `NumberKeypad`, between its caption and its unit. Where there are
 * several, each is a button, and the keys write into the `active` one.
 *
 *     <button app-number-cell caption="qty" [value]="quantity()" unit="Case" active></button>
 */
@Component({
  selector: '[app-number-cell]',
  template: `
    <small class="caption clamped">{{ caption() }}</small>
    <b>{{ value() }}</b>
    <small class="clamped">{{ unit() }}</small>
  `,
  host: {
    '[class.active]': 'active()',
    '[class.large]': 'large()',
    '[attr.aria-current]': 'active() || null',
  },
  styles: `
    :host {
      --lines: 1;

      display: flex;
      flex-direction: column;
      min-width: 0;
      padding: var(--app-gap-xs) var(--app-gap-m);
      border: 1px solid var(--app-line);
      border-radius: var(--app-corner-s);
      background: var(--app-surface);
      color: var(--app-ink);
      font: inherit;
      text-align: end;
    }

    /* Only shown, never typed. */
    :host(:disabled) {
      background: none;
    }

    :host(.active) {
      border-color: var(--app-primary);
      box-shadow: 0 0 0 1px var(--app-primary);
    }

    small {
      color: var(--app-ink-soft);
      font-size: var(--app-text-xs);
    }

    .caption {
      font-weight: 600;
      text-align: start;
      text-transform: uppercase;
    }

    /* A long number shows its end: there it grows. */
    b {
      display: flex;
      justify-content: flex-end;
      min-height: 1.4em;
      margin-top: auto;
      overflow: hidden;
      font-size: var(--app-text-l);
      font-weight: 600;
      line-height: 1.4;
    }

    :host(.large) b {
      font-size: var(--app-text-figure);
    }

    :host(.large) small::first-letter {
      text-transform: uppercase;
    }

    @media (max-height: 500px) {
      :host(.large) b {
        font-size: var(--app-text-l);
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NumberCell {
  readonly caption = input.required<string>();
  readonly value = input.required<string | number>();
  readonly unit = input('');
  readonly active = input(false, { transform: booleanAttribute });
  /** It is what the whole screen is for. */
  readonly large = input(false, { transform: booleanAttribute });
}
