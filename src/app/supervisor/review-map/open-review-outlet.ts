import { Injectable } from '@angular/core';

import { OpenPlace } from '../../places/open-place';
import type { ShownReviewOutlet } from './review-rows';

/** The outlet whose panel is open. The position only tells how far it is: nobody is told when there is none. */
@Injectable()
export class OpenReviewOutlet extends OpenPlace<ShownReviewOutlet> {}
