import { ChangeDetectionStrategy, Component, input } from '@angular/core';

import { DateBlock, type ShownDate } from './date-block';

/** A row that opens what it shows: its date, the part with the attribute `mark` below it, and the rest beside it. */
@Component({
  selector: 'button[app-dated-row]',
  imports: [DateBlock],
  template: `
    <app-date-block [date]="date()"><ng-content select="[mark]" /></app-date-block>
    <ng-content />
  `,
  host: { type: 'button' },
  styles: `
    :host {
      display: flex;
      gap: var(--app-gap-m);
      box-sizing: border-box;
      width: 100%;
      min-height: var(--app-tap);
      padding: var(--app-gap-m);
      border-bottom: 1px solid var(--app-line);
      background: var(--app-surface);
      color: inherit;
      text-align: start;
    }

    :host(:active) {
      background: var(--app-primary-pale);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DatedRow {
  readonly date = input.required<ShownDate | undefined>();
}
