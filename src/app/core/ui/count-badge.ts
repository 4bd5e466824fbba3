import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';

import { NotificationPulse } from './notification-pulse';

/** How much waits behind a tile or a button, with a pulsing dot. Who shows it gives it its place; at 0 it stays out. */
@Component({
  selector: 'app-count-badge',
  imports: [NotificationPulse],
  template: `<app-notification-pulse [count]="count()" />{{ text() }}`,
  styles: `
    :host {
      position: absolute;
      display: flex;
      align-items: center;
      gap: var(--app-gap-xs);
      padding: 0 var(--app-gap-s);
      border: 2px solid var(--app-surface);
      border-radius: var(--app-corner-round);
      background: var(--app-danger);
      color: var(--app-on-color);
      font-size: var(--app-text-xs);
      font-weight: 600;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CountBadge {
  readonly count = input.required<number>();
  /** Of more than this, only this is shown, with a plus. */
  readonly most = input(Infinity);

  protected readonly text = computed(() =>
    this.count() > this.most() ? `${this.most()}+` : this.count(),
  );
}
