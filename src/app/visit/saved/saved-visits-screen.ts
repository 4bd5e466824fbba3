import { ChangeDetectionStrategy, Component, inject } from '@angular/core';

import { LanguageService } from '../../core/labels/language-service';
import { UnsentFiles } from '../../core/media/unsent-files';
import { oneAtATime } from '../../core/one-at-a-time';
import { viewOf } from '../../core/screen/view-of';
import { AppState } from '../../core/state/app-state';
import { EmptyState } from '../../core/ui/empty-state';
import { EndlessList } from '../../core/ui/endless-list';
import { ListRow } from '../../core/ui/list-row';
import { ReturnButton } from '../../core/ui/return-button';
import { SavedRecordRow } from '../../core/ui/saved-record-row';
import { ScreenFrame } from '../../core/ui/screen-frame';
import { SuccessPanel } from '../../core/ui/success-panel';
import { SavedVisitActions } from './saved-visit-actions';
import { savedVisitRows, type SavedVisitAction, type SavedVisitRow } from './saved-visit-rows';

/** The visits that wait on the phone until they are sent. */
@Component({
  selector: 'page-upload-task',
  imports: [
    EmptyState,
    EndlessList,
    ListRow,
    ReturnButton,
    SavedRecordRow,
    ScreenFrame,
    SuccessPanel,
  ],
  templateUrl: './saved-visits-screen.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SavedVisitsScreen {
  protected readonly actions = inject(SavedVisitActions);
  protected readonly value_label = inject(LanguageService).current();
  private readonly once = oneAtATime();
  protected readonly rows = viewOf(() => savedVisitRows(AppState.checkedTask, this.value_label));

  constructor() {
    // Photos and voice notes of earlier visits that did not get through.
    void inject(UnsentFiles).send();
  }

  protected async act(action: SavedVisitAction, { record }: SavedVisitRow): Promise<void> {
    await this.once(() => this.actions[action](record));
    this.rows.refresh();
  }
}
