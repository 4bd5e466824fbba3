/*
 * Lets the user start a download of outlets or of a plan, and moves on once it has succeeded. The
 * inputs decide which of the two it is: with is_dowload_outlet at 1 the chosen day counts,
 * otherwise the date and the employee do. proceed() checks the account and the connection, then
 * run() stores the choice in AppState.filter, hands it to RecordDownload and leaves the screen.
 * While run() works, progress holds a number; otherwise it is undefined.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  signal,
} from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { Navigation } from '../core/navigation/navigation';
import { oneAtATime } from '../core/one-at-a-time';
import { Dialogs } from '../core/overlays/dialogs';
import { viewOf } from '../core/screen/view-of';
import { ServerCalls } from '../core/server/server-calls';
import { AppState } from '../core/state/app-state';
import { employeesBelow } from '../core/state/employees-below';
import { funGetDate } from '../core/text/dates';
import { ChoiceField } from '../core/ui/choice-field';
import { DateField } from '../core/ui/date-field';
import { FooterButton } from '../core/ui/footer-button';
import { LoadingBox } from '../core/ui/loading-box';
import { ReturnButton } from '../core/ui/return-button';
import { ScreenFrame } from '../core/ui/screen-frame';
import { downloadTitle } from '../downloads/download-title';
import { RecordDownload } from '../downloads/record-download';
import { entries } from '../records/keyed';

/** Downloads the outlets of a visit day, a route plan or the depot collection route. */
@Component({
  selector: 'page-filterData',
  imports: [ChoiceField, DateField, FooterButton, LoadingBox, ReturnButton, ScreenFrame],
  templateUrl: './download-filter-screen.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DownloadFilterScreen {
  readonly is_download = input<number>();
  /** Exactly the number 1 asks for outlets. */
  readonly is_dowload_outlet = input<number>();
  /** Exactly the number 1 asks for a route plan. */
  readonly is_download_task = input<number>();
  /** 1: the user's own plan; 2: that of an employee below. */
  readonly is_my_task = input<number>();
  /** 3: the depot collection route. */
  readonly s_task_for = input<number>();

  private readonly download = inject(RecordDownload);
  private readonly calls = inject(ServerCalls);
  private readonly dialogs = inject(Dialogs);
  private readonly navigation = inject(Navigation);
  protected readonly value_label = inject(LanguageService).current();

  /** The employee whose plan the opener shows; without members the user. */
  private readonly employee = AppState.temp_emp;
  protected readonly isForOutlets = computed(() => this.is_dowload_outlet() === 1);
  protected readonly isForTasks = computed(() => this.is_download_task() === 1);
  protected readonly heading = viewOf(() => {
    const { pk_i_id, s_name = '' } = this.employee;
    const ofPlan = this.is_my_task() === 2 ? 'downline plan' : 'own plan';
    // Outlets come first, then the opener's employee, then the kind of plan. Without the outlet
    // flag, an employee with an id gives { employee: s_name }, whatever is_my_task says.
    const downloaded = this.isForOutlets() ? 'outlets' : pk_i_id ? { employee: s_name } : ofPlan;
    return [this.value_label.download, downloadTitle(downloaded, this.value_label)];
  });

  /**
   * Built once, when the screen is created. The value 'all' is also the starting value of
   * mdOutletDay, so the two must stay the same.
   */
  protected readonly days = [
    { value: 'all', text: this.value_label.all },
    ...entries(AppState.dataInfo?.outlet_day).map(([, { id, name }]) => ({
      value: id,
      text: name,
    })),
  ];
  protected readonly mdOutletDay = signal('all');
  protected readonly list_downline = viewOf(() => {
    // An employee given by the opener is final: the list stays empty and mdDownline keeps that
    // employee's id.
    const isChosenHere = !this.employee.pk_i_id && this.is_my_task() === 2;
    return (isChosenHere ? employeesBelow() : []).map(({ pk_i_id, s_name, s_username }) => ({
      value: pk_i_id,
      text: `${s_name}(${s_username})`,
    }));
  });
  /** "0" stands for the user. */
  protected readonly mdDownline = signal(this.employee.pk_i_id ?? '0');
  protected readonly id_date_from = signal(funGetDate());
  /** The part that is done, while a download runs. */
  protected readonly progress = signal<number | undefined>(undefined);
  private readonly once = oneAtATime();

  constructor() {
    // An emptied date is today's again.
    effect(() => {
      // The write runs this effect again, and the check for an empty date is what ends the cycle.
      if (!this.id_date_from()) this.id_date_from.set(funGetDate());
    });
  }

  protected proceed(): Promise<void> {
    return this.once(async () => {
      // Without an account the connection is not even tried. Both cases end in the same message,
      // before progress is set.
      if (!AppState.data_login?.account || !(await this.calls.isConnected())) {
        return this.dialogs.alert(this.value_label.msg_4);
      }
      this.progress.set(0);
      try {
        // The await is needed: without it, finally would clear progress while the download still
        // runs. An error from run() clears it too and then reaches the caller.
        await this.run();
      } finally {
        this.progress.set(undefined);
      }
    });
  }

  protected close_filter_data(): Promise<void> {
    AppState.optionworkreview = '';
    return this.navigation.pop();
  }

  private async run(): Promise<void> {
    // The part of the filter that does not apply is an empty text. A plan for one date stores that
    // date as both task_date_from and task_date_to.
    const day = this.isForOutlets() ? this.mdOutletDay() : '';
    const date = this.isForTasks() ? this.id_date_from() : '';
    AppState.filter.filterData = {
      outlet_day_id: day,
      outlet_business_id: '',
      task_date_from: date,
      task_date_to: date,
    };
    if (this.isForOutlets()) {
      const report = (part: number) => this.progress.set(part);
      // A download that does not succeed leaves the user here with the choices intact, though the
      // filter is already stored.
      if (!(await this.download.download_outlet(day, report))) return;
      return this.navigation.root('OutletListScreen');
    }
    const wanted = {
      date,
      downline_id: this.mdDownline(),
      s_task_for: this.s_task_for() || 1,
    };
    if (await this.download.download_task(wanted)) await this.navigation.pop();
  }
}
