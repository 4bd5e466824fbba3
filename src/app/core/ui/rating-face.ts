import { ChangeDetectionStrategy, Component, model } from '@angular/core';

import { RatingFaceIcon } from './rating-face-icon';

/** The face that rates: each tap shows the next one, from none to a smile, a frown and none again. */
@Component({
  selector: 'app-rating-face',
  imports: [RatingFaceIcon],
  template: `
    <button type="button" [class.first]="!rating()" (click)="click_smily_sad()">
      <app-rating-face-icon large [rating]="rating()" />
    </button>
  `,
  styles: `
    :host {
      align-self: center;
    }

    button {
      display: block;
      padding: var(--app-gap-s);
      border-radius: 50%;
      background: var(--app-surface);
      box-shadow: var(--app-shadow);
    }

    /* The face is the first thing to do. */
    .first {
      outline: 3px solid var(--app-primary);
      outline-offset: 3px;
    }

    button:active {
      background: var(--app-primary-pale);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RatingFace {
  /** 0 none, 1 a smile, 2 a frown; 3 marks the report of a closed shop, and shows as none. */
  readonly rating = model.required<0 | 1 | 2 | 3>();

  protected click_smily_sad(): void {
    this.rating.update((rating) => (rating === 0 ? 1 : rating === 1 ? 2 : 0));
  }
}
