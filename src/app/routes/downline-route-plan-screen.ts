/*
 * Shows the plan of one employee in the shared frame and settles whose plan it is. On each entry
 * the employee goes to the plan and to AppState first, and then the list is rebuilt, because the
 * list reads its tasks through the plan. Download and return both leave through Navigation.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { Navigation } from '../core/navigation/navigation';
import { AppState } from '../core/state/app-state';
import type { DownlineEmployee } from '../records/login-record';
import { RoutePlan } from './route-plan';
import { RoutePlanBelow } from './route-plan-below';
import { RoutePlanFrame } from './route-plan-frame';
import { routePlanProviders } from './route-plan-providers';
import { TaskList } from './task-list';

/** The route plan of an employee below: a supervisor works through it as through an own one. */
@Component({
  selector: 'page-downline-task',
  imports: [RoutePlanFrame],
  providers: [
    RoutePlanBelow,
    { provide: RoutePlan, useExisting: RoutePlanBelow },
    ...routePlanProviders,
  ],
  template: `
    <app-route-plan-frame
      [name]="data().s_name"
      [heading]="value_label.route_plan + ' ' + (list.total_task() || '')"
      menu="menuDownlineTaskList"
      (left)="click_return()"
      (download)="downloadTask()"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DownlineRoutePlanScreen {
  readonly data = input.required<DownlineEmployee>();

  protected readonly list = inject(TaskList);
  /**
   * The same instance that TaskList gets as RoutePlan, thanks to useExisting above. With useClass
   * there, the employee would be set on an object that the list never reads.
   */
  private readonly plan = inject(RoutePlanBelow);
  private readonly navigation = inject(Navigation);
  protected readonly value_label = inject(LanguageService).current();

  ionViewWillEnter(): void {
    // Must come before load_task: tasks() builds its key from this employee and would otherwise
    // look up "_undefined".
    this.plan.employee = this.data();
    AppState.temp_emp = this.data();
    AppState.last_outlet_check_task = '';
    this.list.load_task();
  }

  protected downloadTask(): Promise<void> {
    return this.navigation.withLogin(() =>
      this.navigation.push('DownloadFilterScreen', { is_download: 1, is_download_task: 1 }),
    );
  }

  protected click_return(): Promise<void> {
    return this.navigation.pop();
  }
}
