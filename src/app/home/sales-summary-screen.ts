import { ChangeDetectionStrategy, Component, inject, input, type OnInit } from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { viewOf } from '../core/screen/view-of';
import { AppState } from '../core/state/app-state';
import { EmptyState } from '../core/ui/empty-state';
import { EndlessList } from '../core/ui/endless-list';
import { ListRow } from '../core/ui/list-row';
import { ReturnButton } from '../core/ui/return-button';
import { ScreenFrame } from '../core/ui/screen-frame';
import { summaryRows } from './sales-summary';

/** Day by day, the quantities that the phone has recorded as sold, ordered, given free and taken back. */
@Component({
  selector: 'page-summary',
  imports: [EmptyState, EndlessList, ListRow, ReturnButton, ScreenFrame],
  templateUrl: './sales-summary-screen.html',
  styleUrl: './sales-summary-screen.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SalesSummaryScreen implements OnInit {
  /** The number 1: opened by a van seller. */
  readonly is_pos = input(0);

  protected readonly value_label = inject(LanguageService).current();
  protected readonly rows = viewOf(() => summaryRows(AppState.summary_list));

  ngOnInit(): void {
    AppState.is_show_menu_report_pos = this.is_pos();
  }
}
