import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';

import { AppState } from '../state/app-state';
import { SlideRow } from './slide-row';

/** A button beneath a `SlideRow`: a coloured picture above its caption. A tap on it closes the row. */
@Component({
  selector: 'button[app-slide-button]',
  template: `
    <img [src]="folder + picture()" alt="" width="24" height="24" />
    <span><ng-content /></span>
  `,
  host: { type: 'button', '(click)': 'row.close()' },
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      align-items: center;
      justify-content: center;
      gap: 4px;
      min-width: 0;
      min-height: 44px;
      padding: 4px;
      background: none;
      color: var(--app-ink);
      font-size: 0.75rem;
      font-weight: 600;
      line-height: 1.35;
      text-align: center;
    }

    :host(:active) {
      background: var(--app-line);
    }

    span {
      display: -webkit-box;
      max-width: 100%;
      overflow: hidden;
      -webkit-box-orient: vertical;
      -webkit-line-clamp: 2;
      overflow-wrap: anywhere;
    }

    span::first-letter {
      text-transform: uppercase;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SlideButton {
  /** The picture's file name. */
  readonly picture = input.required<string>();
  protected readonly row = inject(SlideRow);
  protected readonly folder = AppState.basePathIconBtnEvent;
}
