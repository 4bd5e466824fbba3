import { effect, inject, Injectable, untracked } from '@angular/core';

import { OpenPlace } from '../../places/open-place';
import { ReviewList } from './review-list';
import type { ShownReviewOutlet } from './review-rows';

/** The outlet whose panel is open. The position only tells how far it is: nobody is told when there is none. */
@Injectable()
export class OpenReviewOutlet extends OpenPlace<ShownReviewOutlet> {
  constructor() {
    super();
    const list = inject(ReviewList);
    // The rows beneath the panel have their distances as well.
    effect(() => this.position() && untracked(() => list.load_task()));
  }

  override passGate(): Promise<boolean> {
    return Promise.resolve(true);
  }
}
