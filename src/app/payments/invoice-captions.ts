import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** What the columns of a list of invoices are. They stay in sight while its rows go by. */
@Component({
  selector: 'app-invoice-captions',
  template: `
    @for (caption of captions(); track $index) {
      <span>{{ caption }}</span>
    }
  `,
  host: { class: 'list-bar' },
  styles: `
    :host {
      display: flex;
      gap: var(--app-gap-m);
      padding: var(--app-gap-s) var(--app-gap-m);
      color: var(--app-ink-soft);
      font-size: var(--app-text-xs);
      font-weight: 600;
      text-transform: uppercase;
    }

    /* As wide as the dates below it. */
    span:first-child {
      flex: none;
      width: 5.25em;
      text-align: center;
    }

    span:last-child {
      margin-inline-start: auto;
      text-align: end;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InvoiceCaptions {
  readonly captions = input.required<readonly string[]>();
}
