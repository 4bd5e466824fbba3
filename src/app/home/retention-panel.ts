import { ChangeDetectionStrategy, Component, input } from '@angular/core';

import { viewOf } from '../core/screen/view-of';
import { AppState } from '../core/state/app-state';

/** How many of the outlets have stayed customers. It stands on the coloured band of a home, above the tiles. */
@Component({
  selector: 'app-outlet-retention',
  template: `
    <span>
      {{ caption() }}
      <small>{{ retention().month }} {{ retention().year }}</small>
    </span>
    <b>{{ retention().rate }}%</b>
  `,
  styles: `
    :host {
      display: flex;
      flex: 0 0 100%;
      align-items: center;
      justify-content: space-between;
      min-height: 2.6rem;
      gap: var(--app-gap-m);
      color: var(--app-on-color);
      font-size: var(--app-text-s);
      font-weight: 600;
    }

    span {
      text-transform: uppercase;
    }

    small {
      display: block;
      font-size: var(--app-text-xs);
      font-weight: 400;
      text-transform: none;
    }

    b {
      font-size: var(--app-text-figure);
      font-weight: 600;
      line-height: 1.2;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RetentionPanel {
  readonly caption = input.required<string>();

  /** Only what is before the point of the rate is shown: "86.50" is 86. */
  protected readonly retention = viewOf(() => {
    const { data_place_retention, month = '', year = '' } = AppState.dataInfo ?? {};
    const [rate] = String(data_place_retention?.retention_rate ?? '').split('.');
    return { rate, month, year };
  });
}
