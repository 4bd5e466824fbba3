import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';

const WORDS = ['Actual', 'Posm'];

/** The word for an outlet's type: 0 is an actual outlet, 1 a POSM outlet; nothing for any other code. */
@Component({
  selector: 'app-outlet-type-badge',
  template: `{{ word() }}`,
  styles: `
    :host {
      color: var(--app-ink-soft);
      font-size: var(--app-text-s);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OutletTypeBadge {
  /** Stored records hold the code as a number or as its text; an empty text counts as 0. */
  readonly type = input.required<number | string | null | undefined>();
  /** "Actual" as the rows of the outlet list write it, in place of "ACTUAL". */
  readonly capitalized = input(false);

  protected readonly word = computed(() => {
    const word = WORDS.find((_, code) => this.type() == code) ?? '';
    return this.capitalized() ? word : word.toUpperCase();
  });
}
