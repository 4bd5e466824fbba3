import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';

import type { LabelKey } from '../../core/labels/label-table';
import { LanguageService } from '../../core/labels/language-service';
import { Navigation } from '../../core/navigation/navigation';
import { SideMenus } from '../../core/navigation/side-menus';
import { AppState } from '../../core/state/app-state';
import { employeesBelow } from '../../core/state/employees-below';
import type { TaskSummaryReportFilter } from '../../core/state/hand-over';
import { ChoiceField } from '../../core/ui/choice-field';
import { DateField } from '../../core/ui/date-field';
import { MainButton } from '../../core/ui/main-button';
import { hasMembers } from '../../records/keyed';
import { FilterChoices } from './filter-choices';

const kinds = { 0: 'work_individual', 2: 'work_review', 3: 'work_with' } as const;
const periods = { 1: 'yearly', 2: 'monthly', 3: 'daily' } as const;
const months = {
  1: 'january',
  2: 'february',
  3: 'march',
  4: 'april',
  5: 'may',
  6: 'june',
  7: 'july',
  8: 'august',
  9: 'september',
  10: 'october',
  11: 'november',
  12: 'december',
} as const;

/** Chooses what the report of performed tasks shows, and opens it anew. */
@Component({
  selector: 'app-task-summary-filter',
  imports: [ChoiceField, DateField, MainButton],
  templateUrl: './task-summary-filter.html',
  styleUrl: './filter-form.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TaskSummaryFilter {
  private readonly menus = inject(SideMenus);
  private readonly navigation = inject(Navigation);
  protected readonly choices = inject(FilterChoices);

  protected readonly value_label = inject(LanguageService).current();
  protected readonly kinds = this.labelled(kinds);
  protected readonly periods = this.labelled(periods);
  protected readonly months = this.labelled(months);
  protected readonly list_downline = [
    { value: '', text: this.value_label.all },
    ...employeesBelow().map(({ pk_i_id, s_name }) => ({ value: pk_i_id, text: s_name })),
  ];

  protected readonly type = this.choices.id_select_type_report_performed_task_summary;
  protected readonly date = this.choices.id_date_report_performed_task_summary;
  protected readonly downline = this.choices.id_select_downline_report_performed_task_summary;
  protected readonly by = signal('2');
  protected readonly year = signal<number | string>(new Date().getFullYear());
  protected readonly month = signal<number | string>(new Date().getMonth() + 1);

  constructor() {
    const filter = AppState.filterSearchReportPerformTaskSummary;
    if (hasMembers(filter)) this.take(filter);
  }

  protected searchReportPerformTaskSummary(): Promise<void> {
    const filter: TaskSummaryReportFilter = {
      type: this.type(),
      by: this.by(),
      year: this.year(),
      month: this.month(),
      date: this.date(),
      downlines: this.downline(),
    };
    AppState.filterSearchReportPerformTaskSummary = filter;
    return this.menus.closeAnd(() => this.navigation.reopenTop('TaskSummaryReportScreen'));
  }

  /** The filter that the report in front shows. */
  private take(filter: TaskSummaryReportFilter): void {
    this.type.set(filter.type);
    this.by.set(filter.by);
    this.year.set(filter.year);
    this.month.set(filter.month);
    this.date.set(filter.date);
    this.downline.set(filter.downlines);
  }

  private labelled(options: Record<number, LabelKey>) {
    return Object.entries(options).map(([value, label]) => ({
      value,
      text: this.value_label[label],
    }));
  }
}
