import { ChangeDetectionStrategy, Component, input } from '@angular/core';

import type { DateParts } from '../text/dates';

/** The pieces of a moment, as they are shown. */
export type ShownDate = Record<
  Exclude<keyof DateParts, 'month_num' | 'second' | 'status_hour'>,
  string
> & { status_hour: string };

/** When something was, at the start of its row. What marks it stands below. */
@Component({
  selector: 'app-date-block',
  template: `
    @if (date(); as when) {
      <b>{{ when.date }}</b>
      <span>{{ when.month }} {{ when.year }}</span>
      <span>{{ when.hour }}:{{ when.minute }} {{ when.status_hour }}</span>
    }
    <ng-content />
  `,
  styles: `
    :host {
      display: flex;
      flex: none;
      flex-direction: column;
      align-items: center;
      width: 5.25em;
      color: var(--app-ink-soft);
      font-size: var(--app-text-xs);
      text-align: center;
      text-transform: uppercase;
    }

    b {
      color: var(--app-ink);
      font-size: var(--app-text-l);
      font-weight: 600;
      line-height: 1.2;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DateBlock {
  /** Undefined where the server has sent none: its place stays empty. */
  readonly date = input.required<ShownDate | undefined>();
}
