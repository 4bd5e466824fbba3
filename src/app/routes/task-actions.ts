import { inject, Injectable } from '@angular/core';

import { ShopCloseFlow } from '../check-in/shop-close-flow';
import { LanguageService } from '../core/labels/language-service';
import { Navigation } from '../core/navigation/navigation';
import { Dialogs } from '../core/overlays/dialogs';
import { markup } from '../core/overlays/markup';
import { coordsOf } from '../places/place-view';
import { isDoneText } from '../places/planned-visit';
import { noRouteText, RoutePreview } from '../places/route-preview/route-preview';
import { OpenTask } from './open-task';
import { TaskCheckIn } from './task-check-in';
import type { ShownTask } from './task-rows';

/** What the user can do with a planned visit, from its row as from its panel. */
@Injectable()
export class TaskActions {
  private readonly open = inject(OpenTask);
  private readonly checkIn = inject(TaskCheckIn);
  private readonly shopClose = inject(ShopCloseFlow);
  private readonly routePreview = inject(RoutePreview);
  private readonly dialogs = inject(Dialogs);
  private readonly navigation = inject(Navigation);
  private readonly value_label = inject(LanguageService).current();

  /** A tap on its row or marker. Without coordinates there is nothing to look at before the check-in. */
  show_map_before_check_in(task: ShownTask): Promise<void> {
    if (task.checked) return this.dialogs.alert(isDoneText(task.task_id));
    return coordsOf(task) ? this.open.show_map_before_check_in(task) : this.checkIn.checkIn(task);
  }

  /** From the panel, with the position that it has found. */
  async checkInByOutletInfo(task: ShownTask): Promise<void> {
    const point = await this.open.whereabouts();
    if (point !== false) await this.checkIn.checkIn(task, point);
  }

  /** The way to a task that is done can be looked at, too, but leads to no second visit. */
  async show_direction(task: ShownTask): Promise<void> {
    if (!coordsOf(task)) {
      return this.dialogs.alert(noRouteText);
    }
    const point = await this.routePreview.show({
      outlet_lat: task.p_coord_lat ?? '',
      outlet_lng: task.p_coord_lng ?? '',
      outlet_info: task,
    });
    if (point && !task.checked) await this.checkIn.checkIn(task, point);
  }

  shop_close(task: ShownTask): Promise<void> {
    const { is_close, abuse_to_shop_close } = this.value_label;
    return this.shopClose.begin({
      question: markup`<b>${task.p_name}</b> ${is_close}?`,
      abuse: abuse_to_shop_close,
      params: { outlet_id: task.p_id, task_id: task.task_id, task },
      closeCard: () => this.open.fun_close_modal_detail_outlet(),
    });
  }

  view_detail(task: ShownTask): Promise<void> {
    return this.navigation.push('OutletDetailScreen', { id: '', task_info: task });
  }
}
