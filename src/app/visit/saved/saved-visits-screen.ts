/*
 * Shows the waiting visits in the shared list component and runs the action of a tapped button.
 * The rows are computed from AppState and are refreshed once the list reports that an action was
 * carried out.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';

import { LanguageService } from '../../core/labels/language-service';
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
      [act]="act"
      (acted)="rows.refresh()"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SavedVisitsScreen {
  private readonly actions = inject(SavedVisitActions);
  protected readonly value_label = inject(LanguageService).current();
  /**
   * Without that refresh a sent or deleted visit would stay in view, and the next one would not
   * get the upload button.
   */
  protected readonly rows = viewOf(() => savedVisitRows(AppState.checkedTask, this.value_label));

  /**
   * An arrow function, because it is handed to the list as a value and must keep its this.
   */
  protected readonly act = ({ action, row }: ChosenAction<SavedVisitRow>) =>
    this.actions[action](row.record);
}
