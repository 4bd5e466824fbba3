import { ChangeDetectionStrategy, Component, inject } from '@angular/core';

import { Navigation } from '../../core/navigation/navigation';
import { viewOf } from '../../core/screen/view-of';
import { AppState } from '../../core/state/app-state';
import { SavedRecordList, type ChosenAction } from '../../core/ui/saved-record-list';
import type { SaleRow } from './sale-rows';
import { salesReport } from './sales-report';

/** The van sales with their totals, sent or not. */
@Component({
  selector: 'page-report-sale-list',
  imports: [SavedRecordList],
  template: `
    <app-saved-record-list
      [heading]="['Report', 'POS']"
      [totals]="report().totals"
      [rows]="report().rows"
      name="POS"
      picture="credit"
      returnCaption="Return"
      [act]="show_po"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PosSalesReportScreen {
  private readonly navigation = inject(Navigation);
  protected readonly report = viewOf(() =>
    salesReport(AppState.dataSavedSale, AppState.dataInfo ?? {}),
  );

  protected readonly show_po = ({ row }: ChosenAction<SaleRow>) =>
    this.navigation.modal('SalesDocumentDialog', { task_info: row.record });
}
