import { ChangeDetectionStrategy, Component, input } from '@angular/core';

import { AppState } from '../state/app-state';

/** Stands where a list has no rows: a pale picture with a text and, where it helps, a button below. */
@Component({
  selector: 'app-empty-state',
  template: `
    <img [src]="folder + picture()" alt="" width="64" height="64" />
    <p><ng-content /></p>
    <ng-content select="button" />
  `,
  host: { role: 'status' },
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      align-items: center;
      gap: 12px;
      max-width: 320px;
      margin: 0 auto;
      padding: 48px var(--app-gap-l);
      text-align: center;
    }

    img {
      filter: grayscale(1);
      opacity: 0.5;
    }

    p {
      max-width: 100%;
      margin: 0;
      color: var(--app-ink-soft);
      overflow-wrap: anywhere;
    }

    p::first-letter {
      text-transform: uppercase;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EmptyState {
  /** The picture's file name. */
  readonly picture = input.required<string>();
  protected readonly folder = AppState.basePathIconBtnEvent;
}
