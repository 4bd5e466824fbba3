import { ChangeDetectionStrategy, Component, input } from '@angular/core';

import { Picture, type PictureName } from './pictures';

/** Is shown where a list has no rows: a pale picture with a text and, where it helps, a button below. */
@Component({
  selector: 'app-empty-state',
  imports: [Picture],
  template: `
    <img [appPicture]="picture()" alt="" width="64" height="64" />
    <p><ng-content /></p>
    <ng-content select="button" />
  `,
  host: { role: 'status' },
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      align-items: center;
      gap: var(--app-gap-m);
      box-sizing: border-box;
      width: 100%;
      max-width: 320px;
      margin: 0 auto;
      padding: var(--app-gap-l);
      text-align: center;
    }

    img {
      filter: grayscale(1);
      opacity: 0.5;
    }

    p {
      max-width: 100%;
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
  readonly picture = input.required<PictureName>();
}
