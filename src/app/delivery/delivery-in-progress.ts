import { inject, Injectable } from '@angular/core';

import { AppState, resetAppState } from '../core/state/app-state';
import { newId } from '../core/state/new-id';
import { Store } from '../core/store/store';
import { funGetDateTime } from '../core/text/dates';
import { UnfinishedWork } from '../core/unfinished-work';
import { triedBefore } from '../records/deleted-delivery';
import {
  deliveredAt,
  nothingDelivered,
  withDelivered,
  type DeliveredPlace,
} from '../records/delivered-goods';
import type { AnyDeliveryRecord, DeliveredGoods } from '../records/delivery';
import type { TakenOver } from '../records/delivery-record';
import type { Value } from '../records/keyed';

/** With what a delivery, or the change of a saved one, goes on after the phone has ended the app. */
export interface DeliverySoFar extends DeliveredGoods {
  /** That of the saved delivery; empty for a new one. */
  idCheckTask: number | '';
}

/**
 * What is handed over of one purchase order, or what is changed in a saved delivery. All screens and dialogs of a
 * delivery change it here; it is empty between two deliveries.
 */
@Injectable({ providedIn: 'root' })
export class DeliveryInProgress {
  private readonly store = inject(Store);
  private readonly unfinished = inject(UnfinishedWork);

  /** To be read only. */
  get goods(): DeliveredGoods {
    const { list_items, list_gratis, list_redemption, list_gratis_cross_sku } = AppState;
    return { list_items, list_gratis, list_redemption, list_gratis_cross_sku };
  }

  /** Begins a delivery with nothing, or with all that is open. */
  begin(goods = nothingDelivered()): void {
    AppState.id_saved_task_update = '';
    Object.assign(AppState, goods);
  }

  soFar(): DeliverySoFar {
    return { ...this.goods, idCheckTask: AppState.id_saved_task_update };
  }

  /** Goes on, or begins to change a saved delivery, which stays as it is until the change is saved. */
  reopen({ idCheckTask, ...record }: DeliverySoFar): void {
    const { list_items, list_gratis, list_redemption, list_gratis_cross_sku } = record;
    this.begin({ list_items, list_gratis, list_redemption, list_gratis_cross_sku });
    AppState.id_saved_task_update = idCheckTask;
  }

  end(): void {
    resetAppState(
      'list_items',
      'list_gratis',
      'list_redemption',
      'list_gratis_cross_sku',
      'id_saved_task_update',
    );
  }

  /** The quantity that was entered for some goods; undefined while there is none. */
  quantityOf(place: DeliveredPlace): Value | undefined {
    return deliveredAt(this.goods, place)?.qty;
  }

  /** An empty quantity takes the goods out again. */
  deliver(place: DeliveredPlace, qty: Value): void {
    Object.assign(AppState, withDelivered(this.goods, place, qty));
  }

  /**
   * Stores the delivery and ends it. False when it could not be stored: the user was told, and all is as before. The
   * server knows a delivery by its time: a changed one keeps that, and so does one that is made anew after a try.
   */
  async save(recordOf: (taken: TakenOver) => AnyDeliveryRecord): Promise<boolean> {
    const isStored = await this.store.saveWork((change) => {
      this.unfinished.end(change);
      const idCheckTask = AppState.id_saved_task_update || newId();
      const datetime = funGetDateTime();
      const record = recordOf({ ...this.goods, uploaded: 0, idCheckTask, datetime });
      change.set(['checkedTaskDelivery', `task_${idCheckTask}`], {
        ...record,
        ...triedBefore(record, AppState.checkedTaskDelivery),
      });
    });
    if (!isStored) return false;
    this.end();
    // The next delivery needs the code of its own order.
    AppState.last_qr_code = '';
    return true;
  }
}
