/*
 * Joins the list, the map and the panel of a route plan to the actions on its tasks. Rows and
 * markers both come from TaskList, and a tap on either ends in act, which hands a copy of the task
 * to TaskActions. The services come from the screen around it, so the same frame serves the own
 * plan and one below.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  output,
  viewChild,
} from '@angular/core';

import { ShopSignPhoto } from '../check-in/shop-sign-photo';
import { LanguageService } from '../core/labels/language-service';
import { twoLines } from '../core/labels/titles';
import { PhotoPanel } from '../core/media/photo-panel';
import type { SideMenuId } from '../core/navigation/side-menus';
import { EmptyState } from '../core/ui/empty-state';
import { EndlessList } from '../core/ui/endless-list';
import { FooterButton } from '../core/ui/footer-button';
import { ListRow } from '../core/ui/list-row';
import { MainButton } from '../core/ui/main-button';
import { ReturnButton } from '../core/ui/return-button';
import { ScreenFrame } from '../core/ui/screen-frame';
import { SortPanel } from '../core/ui/sort-panel';
import { PlaceActionPanel } from '../places/place-action-panel';
import { PlaceListBar } from '../places/place-list-bar';
import { PlaceMap } from '../places/place-map';
import { placeMarker } from '../places/place-view';
import { OpenTask } from './open-task';
import { RoutePlan } from './route-plan';
import { TaskActions } from './task-actions';
import { taskCard } from './task-card';
import { TaskList } from './task-list';
import { TaskListRow, type TaskAction } from './task-list-row';
import { openedTask, type TaskRow } from './task-rows';

/**
 * A route plan as a list and on a map, with all that can be done at its outlets. The screen may put tabs above
 * it, and something else in its place.
 */
@Component({
  selector: 'app-route-plan-frame',
  imports: [
    EmptyState,
    EndlessList,
    FooterButton,
    ListRow,
    MainButton,
    PlaceActionPanel,
    PlaceListBar,
    PlaceMap,
    ReturnButton,
    ScreenFrame,
    PhotoPanel,
    SortPanel,
    TaskListRow,
  ],
  templateUrl: './route-plan-frame.html',
  styleUrl: '../places/place-list-frame.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RoutePlanFrame {
  readonly heading = input.required<string | readonly string[]>();
  /** Whose plan it is, if not the user's own. */
  readonly name = input<string>();
  readonly menu = input.required<SideMenuId>();
  /** The screen shows something else in place of the plan. */
  readonly isHidden = input(false);
  readonly left = output<void>();
  readonly download = output<void>();

  protected readonly plan = inject(RoutePlan);
  protected readonly list = inject(TaskList);
  protected readonly open = inject(OpenTask);
  protected readonly actions = inject(TaskActions);
  protected readonly shopSign = inject(ShopSignPhoto);
  protected readonly value_label = inject(LanguageService).current();

  protected readonly cardHeading = twoLines(this.value_label, 'outlet', 'detail');
  protected readonly cardOf = taskCard;
  /**
   * Each sort key is also the name of its label, so a key added to a plan needs a label of the
   * same name.
   */
  protected readonly sortKeys = this.plan.sortKeys.map((value) => ({
    value,
    text: this.value_label[value],
  }));
  /**
   * Follows list_task_map, which load_task replaces as a whole; a task that was done in the
   * meantime loses its marker at the next build. Since flatMap flattens, a task may yield no
   * marker.
   */
  protected readonly markers = computed(() =>
    this.list
      .list_task_map()
      .flatMap(({ task_id, task }) => placeMarker(task, task_id, task.p_name)),
  );
  /**
   * Undefined as long as no map is rendered, hence the optional call below.
   */
  private readonly map = viewChild(PlaceMap);

  /**
   * The rows are rebuilt on the way back from the map, so they show the visits known by then.
   */
  protected show_list(): void {
    this.list.isMap.set(false);
    this.list.load_task();
  }

  /** The nearest outlets first; on the map, also where the phone is. */
  protected async sort_outlet_by_lat_lng(): Promise<void> {
    const point = await this.list.sort_outlet_by_lat_lng();
    // Whether the map is shown is asked after the wait, since the user may have changed the view
    // while the position was being found.
    if (point && this.list.isMap()) this.map()?.setCurrentMarker(point);
  }

  protected act(action: TaskAction, row: TaskRow): Promise<void> {
    // The check-in may write a position onto the task, so it gets a copy and the stored record
    // stays as it was.
    const task = openedTask(row);
    switch (action) {
      case 'open':
        return this.actions.show_map_before_check_in(task);
      case 'direction':
        return this.actions.show_direction(task);
      case 'close':
        return this.actions.shop_close(task);
      case 'detail':
        return this.actions.view_detail(task);
    }
  }

  protected async openMarker(id: string): Promise<void> {
    // The map's rows hold just open tasks with coordinates. If a rebuild has dropped the task
    // since the marker was drawn, the tap does nothing.
    const row = this.list.list_task_map().find(({ task_id }) => task_id === id);
    if (row) await this.act('open', row);
  }
}
