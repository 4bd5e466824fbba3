/*
 * Shows a titled screen frame with a return button and nothing else. The heading comes from the
 * labels of the current language, which are read once when the component is created.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { ReturnButton } from '../core/ui/return-button';
import { ScreenFrame } from '../core/ui/screen-frame';
import type { SavedReview } from '../records/work-review';

/** Has no content of its own yet, and nothing opens it. */
@Component({
  selector: 'page-task-work-review-detail',
  imports: [ReturnButton, ScreenFrame],
  template: `
    <app-screen-frame [heading]="value_label.detail">
      <app-return-button />
    </app-screen-frame>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SavedWorkReviewDetailScreen {
  readonly task = input<SavedReview>();
  protected readonly value_label = inject(LanguageService).current();
}
