import { inject, Injectable } from '@angular/core';

import { LanguageService } from '../../core/labels/language-service';
import { RecordQueues } from '../../core/media/record-queues';
import { Navigation } from '../../core/navigation/navigation';
import { oneAtATime } from '../../core/one-at-a-time';
import { Dialogs } from '../../core/overlays/dialogs';
import { AppState } from '../../core/state/app-state';
import type { SuccessMessage } from '../../core/ui/success-panel';
import {
  hasSettled,
  withoutSettlement,
  type ConsignmentLedger,
} from '../../records/consignment-ledger';
import { summaryOfToday } from '../../records/daily-summary';
import type { VisitRecord } from '../../records/visit';
import { unmarkVisited } from '../visited-mark';
import { VisitInProgress } from '../visit-in-progress';
import { savedVisitEntry } from './saved-visit-entry';
import { VisitUpload } from './visit-upload';

/** What can be done with a saved visit. */
@Injectable({ providedIn: 'root' })
export class SavedVisitActions {
  private readonly upload = inject(VisitUpload);
  private readonly queues = inject(RecordQueues);
  private readonly inProgress = inject(VisitInProgress);
  private readonly navigation = inject(Navigation);
  private readonly dialogs = inject(Dialogs);
  private readonly language = inject(LanguageService);
  private readonly once = oneAtATime();

  async uploadTask(task: VisitRecord): Promise<SuccessMessage | void> {
    const { saved_tasks: title, msg_59: message, ok: button } = this.language.current();
    if (await this.upload.send(task)) return { title, message, button };
  }

  viewDetail({ taskCheckID }: VisitRecord): Promise<void> {
    return this.navigation.push('SavedVisitDetailScreen', { taskcheckID: taskCheckID! });
  }

  /** The visit screen takes over the work as it was saved; its next save replaces the record. */
  async update(task: VisitRecord): Promise<void> {
    // The work of a second visit would come into the screen that is opening for the first.
    await this.once(async () => {
      const entry = savedVisitEntry(task, AppState.dataInfo ?? {});
      if (!entry) return;
      this.inProgress.reopen(task);
      await this.navigation.push('VisitScreen', entry);
    });
  }

  async show_qr_code(task: VisitRecord): Promise<void> {
    if (task.qrcode_task) await this.navigation.modal('VisitCompletedDialog', { task });
    else await this.dialogs.alert(this.language.current().invalid_qr_code);
  }

  show_po(task_info: VisitRecord): Promise<void> {
    return this.navigation.modal('SalesDocumentDialog', { task_info });
  }

  show_consignment(task_info: VisitRecord): Promise<void> {
    return this.navigation.modal('ConsignmentDocumentDialog', { task_info });
  }

  /** With all that the save has left elsewhere, but for a payment: the money was taken. */
  async deleteTask(task: VisitRecord): Promise<void> {
    const { delete_task, msg_53 } = this.language.current();
    if (!(await this.dialogs.ask(`<br/>${msg_53}`, { title: `${delete_task}!` }))) return;
    await this.queues.delete('checkedTask', `task_${task.taskCheckID}`, (change) => {
      const { summary_list, dataInfo } = AppState;
      const [day, totals] = summaryOfToday(summary_list, { removed: task }, dataInfo?.data_product);
      change.set(['summary_list', day], totals);
      unmarkVisited(change, task);
      if (!hasSettled(task)) return;
      change.update('data_consignment_checked', (ledger) =>
        withoutSettlement(ledger as ConsignmentLedger | undefined, task),
      );
    });
  }
}
