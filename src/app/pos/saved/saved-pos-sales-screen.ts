import { ChangeDetectionStrategy, Component, inject } from '@angular/core';

import { LanguageService } from '../../core/labels/language-service';
import { RecordQueues } from '../../core/media/record-queues';
import { Navigation } from '../../core/navigation/navigation';
import { Dialogs } from '../../core/overlays/dialogs';
import { viewOf } from '../../core/screen/view-of';
import { AppState } from '../../core/state/app-state';
import { SavedRecordList, type ChosenAction } from '../../core/ui/saved-record-list';
import type { SuccessMessage } from '../../core/ui/success-panel';
import { storedOutlet } from '../../places/stored-outlets';
import { SavedVisitActions } from '../../visit/saved/saved-visit-actions';
import type { SavedVisitAction, SavedVisitRow } from '../../visit/saved/saved-visit-rows';
import { isSaleRow, waitingRows, type SaleAction, type SaleRow } from './sale-rows';
import { SaleUpload } from './sale-upload';

/** The van sales that wait to be sent. */
@Component({
  selector: 'page-pos-saved-list',
  imports: [SavedRecordList],
  template: `
    <app-saved-record-list
      [heading]="['SAVED', 'POS']"
      [rows]="rows()"
      name="POS"
      picture="credit"
      returnCaption="Return"
      [act]="act"
      (acted)="rows.refresh()"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SavedPosSalesScreen {
  private readonly upload = inject(SaleUpload);
  private readonly queues = inject(RecordQueues);
  private readonly visits = inject(SavedVisitActions);
  private readonly navigation = inject(Navigation);
  private readonly dialogs = inject(Dialogs);
  private readonly value_label = inject(LanguageService).current();
  protected readonly rows = viewOf(() =>
    waitingRows(AppState.checkedTask, AppState.dataInfo ?? {}, this.value_label),
  );

  protected readonly act = ({ action, row }: ChosenAction<SaleRow | SavedVisitRow>) =>
    isSaleRow(row)
      ? this[action as SaleAction](row)
      : this.visits[action as SavedVisitAction](row.record);

  private async uploadTask({ record }: SaleRow): Promise<SuccessMessage | void> {
    if (!(await this.upload.send(record))) return;
    return { title: 'SAVED POS', message: 'Upload this POS is successfully', button: 'OK' };
  }

  /** The terminal takes over the sale; its next save replaces the record. */
  private async update({ record: task_info }: SaleRow): Promise<void> {
    const outlet_info = storedOutlet(task_info.id_outlet);
    if (outlet_info) await this.navigation.push('PosTerminalScreen', { outlet_info, task_info });
  }

  private show_po({ record: task_info }: SaleRow): Promise<void> {
    return this.navigation.modal('SalesDocumentDialog', { task_info });
  }

  /** The money was taken and the goods have left the van: payment, summary and report stay as they are. */
  private async deletePOS({ key }: SaleRow): Promise<void> {
    const isSure = await this.dialogs.ask('Do you want to delete this task?', {
      yes: 'Yes',
      no: 'No',
    });
    if (isSure) await this.queues.delete('checkedTask', key);
  }
}
