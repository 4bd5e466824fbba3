import { booleanAttribute, ChangeDetectionStrategy, Component, input, output } from '@angular/core';

export interface Chip<Value extends string = string> {
  value: Value;
  text: string;
  /** Of a dot before the text. */
  colour?: string;
  /** Something is entered there; more may follow. */
  isEntered?: boolean;
}

/**
 * The parts by which a list can be cut, beside each other: they scroll sideways. As `tabs` they are the parts of a
 * whole screen.
 */
@Component({
  selector: 'app-chips',
  template: `
    @for (chip of chips(); track chip.value) {
      <button
        #button
        type="button"
        [class.entered]="chip.isEntered"
        [attr.aria-pressed]="chip.value === value()"
        (click)="choose(chip, button)"
      >
        @if (chip.colour) {
          <i [style.background]="chip.colour"></i>
        }
        <span>{{ chip.text }}</span>
      </button>
    }
  `,
  host: { '[class.tabs]': 'tabs()' },
  styleUrl: './chips.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class Chips<Value extends string> {
  readonly chips = input.required<readonly Chip<Value>[]>();
  readonly tabs = input(false, { transform: booleanAttribute });
  /** None is marked where this is absent. */
  readonly value = input.required<Value | undefined>();
  /** Also tells of a tap on the one that is chosen already. */
  readonly chosen = output<Value>();

  protected choose({ value }: Chip<Value>, button: HTMLElement): void {
    button.scrollIntoView({ block: 'nearest', inline: 'center' });
    this.chosen.emit(value);
  }
}
