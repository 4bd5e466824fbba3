import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';

/** The rows of most keypads; "C" empties the number. */
export const standardKeys: readonly string[] = [
  '1',
  '2',
  '3',
  '4',
  '5',
  '6',
  '7',
  '8',
  '9',
  '.',
  '0',
  'C',
];

/**
 * The keys with which quantities and amounts are typed, three in a row: the phone's own keyboard would cover
 * half of the screen. The opener keeps the number, shows it in a `NumberCell`, and changes it with `setNumber`:
 *
 *     <app-number-keypad (tapped)="quantity.set(setNumber($event, quantity()))" />
 */
@Component({
  selector: 'app-number-keypad',
  template: `
    @for (key of keys(); track $index) {
      @switch (key) {
        @case ('') {
          <span></span>
        }
        @case ('delete') {
          <button type="button" aria-label="Delete" (click)="tapped.emit(key)">
            <svg viewBox="0 0 24 24" aria-hidden="true">
              <path d="M9 5h12v14H9l-6-7zM12.5 9.5l5 5m0-5-5 5" />
            </svg>
          </button>
        }
        @default {
          <button type="button" [class.word]="key.length > 1" (click)="tapped.emit(key)">
            {{ key }}
          </button>
        }
      }
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: repeat(3, 1fr);
      gap: var(--app-gap-s);
    }

    button {
      display: grid;
      place-items: center;
      min-width: 0;
      min-height: var(--app-tap);
      border-radius: var(--app-corner-s);
      background: var(--app-surface);
      box-shadow: var(--app-shadow);
      color: var(--app-ink);
      font-size: var(--app-text-l);
      font-weight: 600;
    }

    button:active {
      background: var(--app-primary-pale);
    }

    .word {
      font-size: var(--app-text-s);
      overflow-wrap: anywhere;
    }

    svg {
      width: 26px;
      fill: none;
      stroke: currentcolor;
      stroke-width: 2;
      stroke-linecap: round;
      stroke-linejoin: round;
    }

    /* On a low screen the fourth and the fifth row stand as columns beside the digits, and all keys stay in reach. */
    @media (max-height: 500px) {
      :host(.five-rows) {
        grid-template-columns: repeat(5, 1fr);
      }

      :host(.five-rows) > :nth-child(n + 10) {
        grid-column: 4;
      }

      :host(.five-rows) > :nth-child(n + 13) {
        grid-column: 5;
      }

      :host(.five-rows) > :nth-child(n + 10):nth-child(3n + 1) {
        grid-row: 1;
      }

      :host(.five-rows) > :nth-child(n + 10):nth-child(3n + 2) {
        grid-row: 2;
      }

      :host(.five-rows) > :nth-child(n + 10):nth-child(3n) {
        grid-row: 3;
      }
    }
  `,
  host: { '[class.five-rows]': 'keys().length > 12' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NumberKeypad {
  /** Beside the standard ones there is "delete"; an empty text leaves a gap, and any other is a key of its own. */
  readonly keys = input(standardKeys);
  readonly tapped = output<string>();
}
