import { ChangeDetectionStrategy, Component, input } from '@angular/core';

export interface AmountRow {
  caption: string;
  /** What tells more about the caption, such as a code. */
  note?: string;
  percent?: string;
  /** With its currency. */
  value: string;
  /** What the customer has to pay: it can be read from afar. */
  isMain?: boolean;
}

/** The amounts of an invoice or a payment below each other, each behind its name. */
@Component({
  selector: 'app-amount-rows',
  template: `
    @for (row of rows(); track $index) {
      <p [class.main]="row.isMain">
        <span
          >{{ row.caption }} <small>{{ noteOf(row) }}</small></span
        >
        <b>{{ row.value }}</b>
      </p>
    }
  `,
  styles: `
    :host {
      display: block;
    }

    p {
      display: flex;
      flex-wrap: wrap;
      align-items: baseline;
      justify-content: space-between;
      gap: 0 var(--app-gap-m);
      padding: var(--row-gap, var(--app-gap-xs)) 0;
      color: var(--app-ink-soft);
      font-size: var(--app-text-s);
    }

    span::first-letter {
      text-transform: uppercase;
    }

    b {
      margin-inline-start: auto;
      color: var(--app-ink);
      font-weight: 600;
      white-space: nowrap;
    }

    .main b {
      font-size: var(--app-text-l);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AmountRows {
  readonly rows = input.required<readonly AmountRow[]>();

  protected noteOf({ note, percent }: AmountRow): string {
    return [note, percent && `(${percent}%)`].filter(Boolean).join(' ');
  }
}
