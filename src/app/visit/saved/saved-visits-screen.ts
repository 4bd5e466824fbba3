import { ChangeDetectionStrategy, Component, inject } from '@angular/core';

import { LanguageService } from '../../core/labels/language-service';
import { oneAtATime } from '../../core/one-at-a-time';
import { viewOf } from '../../core/screen/view-of';
import { AppState } from '../../core/state/app-state';
import { SavedRecordList, type ChosenAction } from '../../core/ui/saved-record-list';
import { SavedVisitActions } from './saved-visit-actions';
import { savedVisitRows, type SavedVisitRow } from './saved-visit-rows';

/** The visits that wait on the phone until they are sent. */
@Component({
  selector: 'page-upload-task',
  imports: [SavedRecordList],
  template: `
    <app-saved-record-list
      [heading]="[value_label.saved_tasks, value_label.work_individual]"
      [rows]="rows()"
      [name]="value_label.saved_tasks"
      picture="save"
      [success]="actions.success()"
      (successRead)="actions.success.set(undefined)"
      (act)="act($event)"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SavedVisitsScreen {
  protected readonly actions = inject(SavedVisitActions);
  protected readonly value_label = inject(LanguageService).current();
  private readonly once = oneAtATime();
  protected readonly rows = viewOf(() => savedVisitRows(AppState.checkedTask, this.value_label));

  protected async act({ action, row }: ChosenAction<SavedVisitRow>): Promise<void> {
    await this.once(() => this.actions[action](row.record));
    this.rows.refresh();
  }
}
