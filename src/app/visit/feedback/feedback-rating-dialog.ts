import { ChangeDetectionStrategy, Component, input } from '@angular/core';

import { ComingScreen } from '../../core/ui/coming-screen';
import type { CodedChoice } from '../../records/lookups';

/** The answer to a question. */
@Component({
  selector: 'page-modalcheckfeedback',
  imports: [ComingScreen],
  template: `<app-coming-screen heading="Feedback" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FeedbackRatingDialog {
  readonly feedback_info = input.required<CodedChoice>();
}
