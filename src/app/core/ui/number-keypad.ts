import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';

/** They lie at the same place in all keypads; "C" empties the number. */
const standardKeys: readonly string[] = [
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

    :host(.more) > :first-child {
      grid-column: span 2;
    }

    /*
     * On a low screen the further keys stand beside the others. Those keep their places: the last column gives way at
     * its far end alone.
     */
    @media (max-height: 500px) {
      :host(.more) {
        --beyond: var(--app-gap-m);

        grid-template-columns:
          repeat(2, calc((100% - var(--beyond) - 2 * var(--app-gap-s)) / 3))
          1fr var(--app-tap);
        margin-inline-end: calc(-1 * var(--beyond));
      }

      :host(.more) > :first-child {
        grid-area: 1 / 4 / span 2;
        font-size: var(--app-text-xs);
      }

      :host(.more) > :nth-child(2) {
        grid-area: 3 / 4 / span 2;
      }
    }
  `,
  host: { '[class.more]': 'more().length' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NumberKeypad {
  /** Two further keys, above the others: "delete" takes away the last digit, any other text is a key of its own. */
  readonly more = input<readonly string[]>([]);
  protected readonly keys = computed(() => [...this.more(), ...standardKeys]);
  readonly tapped = output<string>();
}
