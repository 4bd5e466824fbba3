import { Injectable, signal } from '@angular/core';

/** What the filter menus keep while the app runs, also when they are closed. */
@Injectable({ providedIn: 'root' })
export class FilterChoices {
  private readonly startYear = new Date().getFullYear();
  /** The year in which the app started, and the ten before it. */
  readonly list_year = Array.from({ length: 11 }, (_, ago) => {
    const value = String(this.startYear - ago);
    return { value, text: value };
  });
  readonly id_select_year = signal(this.startYear);

  /** An empty text stands for all. */
  readonly id_select_gratis_group = signal('');
  readonly id_select_gratis_chart = signal('');
  /** The group whose codes are offered: the last that was chosen, also when "all" came after it. */
  readonly groupOfCodes = signal('');
  /** Today until the user changes it; empty when the user has emptied the field. */
  readonly id_date_from_promotion = signal<string | undefined>(undefined);
  readonly id_date_to_promotion = signal<string | undefined>(undefined);

  readonly id_select_type_report_performed_task_summary = signal('');
  readonly id_date_report_performed_task_summary = signal('');
  readonly id_select_downline_report_performed_task_summary = signal('');

  /** The next user starts without what the former one has chosen. */
  forgetUser(): void {
    this.id_select_gratis_group.set('');
    this.id_select_gratis_chart.set('');
    this.groupOfCodes.set('');
    this.id_select_type_report_performed_task_summary.set('');
    this.id_date_report_performed_task_summary.set('');
    this.id_select_downline_report_performed_task_summary.set('');
  }
}
