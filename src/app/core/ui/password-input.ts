import { ChangeDetectionStrategy, Component, input, model, signal } from '@angular/core';

import { TextField } from './text-field';

/** A masked text field with an eye button that shows and masks what was typed. */
@Component({
  selector: 'app-password-input',
  imports: [TextField],
  template: `
    <app-text-field
      [label]="label()"
      [(value)]="value"
      [type]="isShown() ? 'text' : 'password'"
      [error]="error()"
      [autocomplete]="autocomplete()"
    >
      <button
        type="button"
        [attr.aria-label]="isShown() ? 'Hide' : 'Show'"
        [attr.aria-pressed]="isShown()"
        (click)="isShown.set(!isShown())"
      >
        <svg viewBox="0 0 24 24" aria-hidden="true">
          <path d="M2 12s3.6-7 10-7 10 7 10 7-3.6 7-10 7S2 12 2 12Z" />
          <circle cx="12" cy="12" r="3" />
          @if (isCrossed()) {
            <path d="M4 4l16 16" />
          }
        </svg>
      </button>
    </app-text-field>
  `,
  styles: `
    button {
      display: grid;
      place-items: center;
      width: var(--app-tap);
      height: var(--app-tap);
      background: none;
      color: var(--app-ink-soft);
    }

    svg {
      width: 24px;
      fill: none;
      stroke: currentcolor;
      stroke-width: 2;
      stroke-linecap: round;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PasswordInput {
  readonly label = input.required<string>();
  readonly value = model('');
  readonly error = input('');
  readonly autocomplete = input('off');
  /** The eye tells the state of the text instead of what a tap does: crossed while it is masked. */
  readonly eyeTellsState = input(false);

  protected readonly isShown = signal(false);

  protected isCrossed(): boolean {
    return this.eyeTellsState() ? !this.isShown() : this.isShown();
  }
}
