import { ChangeDetectionStrategy, Component, inject } from '@angular/core';

import { LanguageService } from '../../core/labels/language-service';
import { RecordQueues } from '../../core/media/record-queues';
import { Dialogs } from '../../core/overlays/dialogs';
import { markup } from '../../core/overlays/markup';
import { viewOf } from '../../core/screen/view-of';
import { appFields } from '../../core/server/request';
import {
  noConnectionInEnglish,
  refusalLines,
  refusalReasons,
} from '../../core/server/server-calls';
import { AppState } from '../../core/state/app-state';
import { SavedRecordList, type ChosenAction } from '../../core/ui/saved-record-list';
import type { SuccessMessage } from '../../core/ui/success-panel';
import { unsentExpenses, type ExpenseRow } from './expense-rows';

/** The expenses that wait to be sent. */
@Component({
  selector: 'page-upload-expenses-list',
  imports: [SavedRecordList],
  template: `
    <app-saved-record-list
      [heading]="[value_label.list, value_label.expenses]"
      [rows]="rows()"
      [name]="value_label.expenses"
      picture="expense"
      [act]="act"
      (acted)="rows.refresh()"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PendingExpensesUploadScreen {
  private readonly queues = inject(RecordQueues);
  private readonly dialogs = inject(Dialogs);
  protected readonly value_label = inject(LanguageService).current();
  protected readonly rows = viewOf(() =>
    unsentExpenses(AppState.dataExpenses, AppState.dataInfo ?? {}),
  );

  protected readonly act = ({ action, row }: ChosenAction<ExpenseRow>) => this[action](row);

  private async uploadExpenses({ key, record }: ExpenseRow): Promise<SuccessMessage | void> {
    const isSent = await this.queues.send('dataExpenses', key, {
      operation: {
        event_post: 'post_expenses',
        fields: {
          version: AppState.version_app_number,
          // By it the server knows an expense that comes again, because its answer was lost.
          dateTime: record.dateTime,
          amount: record.amount,
          note: record.note,
          expenses_group_id: record.expenses_group_info.id,
          ...appFields(AppState),
        },
      },
      noConnection: noConnectionInEnglish,
      refusal: ({ error_message }) =>
        refusalLines(refusalReasons(error_message).map((reason) => `${reason} (Upload Expensest)`)),
      failure: ({ status }) =>
        markup`Sorry, unable to upload. Please check your internet connection. (${status})(Upload Expenses)`,
      left: record,
    });
    if (isSent) return success('Upload this expenses is successfully');
  }

  private async deleteExpenses({ key }: ExpenseRow): Promise<SuccessMessage | void> {
    const question = 'Are you sure, you want to delete this expenses?';
    if (!(await this.dialogs.ask(question, { yes: 'Yes', no: 'No' }))) return;
    const isDeleted = await this.queues.delete('dataExpenses', key);
    if (isDeleted) return success('Delete this expenses is successfully.');
  }
}

function success(message: string): SuccessMessage {
  return { title: 'Expenses', message, button: 'OK' };
}
