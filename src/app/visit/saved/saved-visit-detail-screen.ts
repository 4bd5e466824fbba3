import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';

import { LanguageService } from '../../core/labels/language-service';
import { viewOf } from '../../core/screen/view-of';
import { AppState } from '../../core/state/app-state';
import { ReturnButton } from '../../core/ui/return-button';
import { ScreenFrame } from '../../core/ui/screen-frame';
import type { Value } from '../../records/keyed';
import type { VisitRecord } from '../../records/visit';
import { RecordSectionBox } from '../../sales/record-section-box';
import { savedVisitSections } from './saved-visit-sections';

/** What a saved visit has recorded, before it is sent. */
@Component({
  selector: 'page-upload-task-detail',
  imports: [RecordSectionBox, ReturnButton, ScreenFrame],
  templateUrl: './saved-visit-detail-screen.html',
  styles: `
    p {
      margin-top: var(--app-gap-s);
      color: var(--app-ink-soft);
    }

    b {
      color: var(--app-ink);
      font-weight: 600;
      overflow-wrap: anywhere;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SavedVisitDetailScreen {
  readonly taskcheckID = input.required<Value>();

  protected readonly value_label = inject(LanguageService).current();
  protected readonly heading = `${this.value_label.task} ${this.value_label.detail}`;
  protected readonly visit = viewOf(
    () => AppState.checkedTask[`task_${this.taskcheckID()}`] as VisitRecord | undefined,
  );
  /** The scanned code of a signed order. */
  protected readonly order_code = computed(() =>
    this.visit()?.order_or_sale === 'ORDER' ? this.visit()?.order_code : '',
  );
  protected readonly sections = viewOf(() => {
    const visit = this.visit();
    return visit ? savedVisitSections(visit, AppState.dataInfo ?? {}, this.value_label) : [];
  });
}
