import { inject, Injectable } from '@angular/core';

import { OpenPlace } from '../../places/open-place';
import { ReviewList } from './review-list';
import type { ShownReviewOutlet } from './review-rows';

/** The outlet whose panel is open. The position only tells how far it is: nobody is told when there is none. */
@Injectable()
export class OpenReviewOutlet extends OpenPlace<ShownReviewOutlet> {
  private readonly outlets = inject(ReviewList);

  override passGate(): Promise<boolean> {
    return Promise.resolve(true);
  }

  /** The rows beneath have their distances from then on. */
  override fun_close_modal_detail_outlet(): void {
    super.fun_close_modal_detail_outlet();
    this.outlets.load_task();
  }
}
