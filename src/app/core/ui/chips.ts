import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';

export interface Chip {
  value: string;
  text: string;
  /** Of a dot before the text. */
  colour?: string;
}

/** The parts by which a list can be cut, beside each other: they scroll sideways. */
@Component({
  selector: 'app-chips',
  template: `
    @for (chip of chips(); track chip.value) {
      <button
        type="button"
        [attr.aria-pressed]="chip.value === value()"
        (click)="chosen.emit(chip.value)"
      >
        @if (chip.colour) {
          <i [style.background]="chip.colour"></i>
        }
        <span>{{ chip.text }}</span>
      </button>
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--app-gap-s);
      padding: var(--app-gap-xs) var(--app-gap-m);
      overflow-x: auto;
      scrollbar-width: none;
    }

    button {
      display: flex;
      flex: none;
      align-items: center;
      justify-content: center;
      gap: var(--app-gap-s);
      min-width: 52px;
      height: var(--app-tap);
      padding: 0 var(--app-gap);
      border: 1px solid var(--app-line);
      border-radius: var(--app-corner-round);
      background: none;
      color: var(--app-ink);
      font-size: var(--app-text-s);
      font-weight: 600;
    }

    button[aria-pressed='true'] {
      border-color: var(--app-primary);
      background: var(--app-primary);
      color: var(--app-on-color);
    }

    span::first-letter {
      text-transform: uppercase;
    }

    i {
      width: 10px;
      height: 10px;
      border-radius: 50%;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class Chips {
  readonly chips = input.required<readonly Chip[]>();
  /** None is marked where this is absent. */
  readonly value = input.required<string | undefined>();
  /** Also tells of a tap on the one that is chosen already. */
  readonly chosen = output<string>();
}
