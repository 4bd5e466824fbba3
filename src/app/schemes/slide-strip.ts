import { ChangeDetectionStrategy, Component, input } from '@angular/core';

import { ListRow } from '../core/ui/list-row';
import { Slides } from '../core/ui/slides';
import type { ReachedTiers } from './engine/reached-tiers';
import type { SchemeSlide } from './scheme-slides';
import { SetSlide } from './set-slide';
import { TierSlide } from './tier-slide';

/** Schemes for a product beside each other, to be swiped through. What is put into it is the last slide. */
@Component({
  selector: 'app-slide-strip',
  imports: [ListRow, SetSlide, Slides, TierSlide],
  template: `
    <app-slides>
      <ng-container *appRow="let slide of slides(); key: 'title'">
        @if (slide.tiers) {
          <app-tier-slide [slide]="slide" [reached]="reached()" />
        } @else {
          <app-set-slide [slide]="slide" />
        }
      </ng-container>
      <ng-content />
    </app-slides>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SlideStrip {
  readonly slides = input.required<readonly SchemeSlide[]>();
  readonly reached = input.required<ReachedTiers>();
}
