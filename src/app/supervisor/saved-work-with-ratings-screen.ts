/*
 * Lists the ratings in AppState.checkedTaskWorkWith and lets the user send or delete each one. The
 * list component passes the chosen action to act, which calls upload or delete by name. Upload
 * describes the request and leaves the sending to the queue; a voice note is tied to the rating by
 * the id that the reply brings. The template refreshes the rows once an action is over.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { RecordQueues } from '../core/media/record-queues';
import { Dialogs } from '../core/overlays/dialogs';
import { markup, ownMarkup } from '../core/overlays/markup';
import { viewOf } from '../core/screen/view-of';
import { refusalLines } from '../core/server/server-calls';
import { isAccepted } from '../core/server/server-client';
import { AppState } from '../core/state/app-state';
import { SavedRecordList, type ChosenAction } from '../core/ui/saved-record-list';
import type { SuccessMessage } from '../core/ui/success-panel';
import type { Value } from '../records/keyed';
import { ratingFields, ratingRows, voiceNoteFile, type RatingRow } from './saved-ratings';

/** The ratings of representatives' visits that wait to be sent. */
@Component({
  selector: 'page-task-list-work-with',
  imports: [SavedRecordList],
  template: `
    <app-saved-record-list
      [heading]="[value_label.saved_tasks, value_label.work_with]"
      [rows]="rows()"
      [name]="value_label.work_with"
      picture="workWith"
      [act]="act"
      (acted)="rows.refresh()"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SavedWorkWithRatingsScreen {
  private readonly queues = inject(RecordQueues);
  private readonly dialogs = inject(Dialogs);
  protected readonly value_label = inject(LanguageService).current();
  protected readonly rows = viewOf(() =>
    ratingRows(AppState.checkedTaskWorkWith, this.value_label),
  );

  /**
   * Calls the method named by the action, so upload and delete must keep the names that
   * ChosenAction can carry. As an arrow property it can be handed to the list without losing this.
   */
  protected readonly act = ({ action, row }: ChosenAction<RatingRow>) => this[action](row);

  /**
   * Gives a success message only for a rating that was sent, and undefined otherwise.
   */
  private async upload({ key, record }: RatingRow): Promise<SuccessMessage | void> {
    const { msg_4, ok, saved_tasks, successfully, unable_to_upload } = this.value_label;
    const isSent = await this.queues.send('checkedTaskWorkWith', key, {
      operation: {
        event_post: 'work_with_palce_save_json_offline',
        fields: ratingFields(record, AppState.device),
      },
      noConnection: false,
      // A voice note needs the server's id of its rating. Sent again, the rating gets the same one.
      accepts: (reply) => isAccepted(reply) && Boolean(reply['task_id'] || !record.file_name_voice),
      // Puts the status on a second line: a status of 500 shows the label and then (500). The
      // label goes through ownMarkup while the status is filled into the template directly.
      failure: ({ status }) => markup`${ownMarkup(msg_4)}<br/>(${status})`,
      // The first text that isn't empty wins: error_message, then message, then the general label.
      // The || matters, as ?? would let an empty text through.
      refusal: ({ error_message, message }) =>
        refusalLines(error_message) || message || unable_to_upload,
      // For a rating with file_name_voice, accepts has already asked for a task_id, so the cast
      // rests on that check. Without a voice note a reply may be accepted with no task_id.
      files: ({ task_id }) => [voiceNoteFile(record, task_id as Value)],
    });
    if (isSent) return { title: saved_tasks, message: successfully, button: ok };
  }

  private async delete({ key }: RatingRow): Promise<void> {
    // A no ends it here, before the queue is touched.
    if (!(await this.dialogs.ask(this.value_label.msg_53))) return;
    await this.queues.delete('checkedTaskWorkWith', key);
  }
}
