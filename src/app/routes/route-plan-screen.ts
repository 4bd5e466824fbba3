/*
 * Shows the user's own plan on one tab and the employees below on the other. Each entry resets
 * what AppState remembers of an employee and an outlet, then rebuilds the own list. A tap on an
 * employee opens DownlineRoutePlanScreen, which has its own list and plan.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { routeTitle } from '../core/labels/titles';
import { Navigation } from '../core/navigation/navigation';
import { viewOf } from '../core/screen/view-of';
import { AppState } from '../core/state/app-state';
import { employeesBelow, hasEmployeesBelow } from '../core/state/employees-below';
import { Avatar } from '../core/ui/avatar';
import { Chips } from '../core/ui/chips';
import { initialAvatar } from '../places/list-marks';
import type { DownlineEmployee } from '../records/login-record';
import { OwnRoutePlan } from './own-route-plan';
import { RoutePlan } from './route-plan';
import { RoutePlanFrame } from './route-plan-frame';
import { routePlanProviders } from './route-plan-providers';
import { TaskList } from './task-list';

/** The user's own day route, and for a supervisor the way to those of the employees below. */
@Component({
  selector: 'page-mytask',
  imports: [Avatar, Chips, RoutePlanFrame],
  providers: [{ provide: RoutePlan, useClass: OwnRoutePlan }, ...routePlanProviders],
  templateUrl: './route-plan-screen.html',
  styleUrl: './route-plan-screen.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RoutePlanScreen {
  protected readonly list = inject(TaskList);
  private readonly navigation = inject(Navigation);
  private readonly value_label = inject(LanguageService).current();

  /**
   * Follows total_task, which counts the tasks of the plan before any search; searching therefore
   * leaves the number in the title alone.
   */
  protected readonly heading = computed(() => routeTitle(this.value_label, this.list.total_task()));
  protected readonly tabs = [
    { value: 'my_task', text: this.value_label.my_route_plan },
    { value: 'downline_task', text: this.value_label.downline_task },
  ];
  protected readonly tab = signal('my_task');
  protected readonly hasTabs = viewOf(hasEmployeesBelow);
  /**
   * The position in the list goes into the avatar along with the name, so an employee's mark may
   * change when the order does.
   */
  protected readonly list_downline = viewOf(() =>
    employeesBelow().map((employee, position) => ({
      employee,
      ...initialAvatar(employee.s_name, position),
    })),
  );

  ionViewWillEnter(): void {
    // DownlineRoutePlanScreen leaves its employee here. Without this reset, that employee would
    // still be set when the user is back at the own plan.
    AppState.temp_emp = {};
    AppState.last_outlet_check_task = '';
    this.list.load_task();
  }

  protected tab_task(tab: string): void {
    this.tab.set(tab);
    this.list.startFromTop();
    // isEmpty is a plain signal and does not follow the search by itself, so it is brought up to
    // date when the tab changes.
    this.list.noteEmpty();
  }

  protected click_row_downline(data: DownlineEmployee): Promise<void> {
    // The name "data" has to match the required input of the screen that is opened.
    return this.navigation.push('DownlineRoutePlanScreen', { data });
  }

  protected downloadTask(): Promise<void> {
    // The flag is_my_task sets this download apart from the one on an employee's screen, which
    // sends the other two flags alone.
    return this.navigation.withLogin(() =>
      this.navigation.push('DownloadFilterScreen', {
        is_download: 1,
        is_download_task: 1,
        is_my_task: 1,
      }),
    );
  }

  protected click_return(): Promise<void> {
    return this.navigation.root('IndividualWorkHomeScreen');
  }
}
