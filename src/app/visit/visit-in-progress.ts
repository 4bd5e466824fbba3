import { inject, Injectable } from '@angular/core';

import { MediaFiles } from '../core/media/media-files';
import { filesNamedIn } from '../core/media/named-files';
import { AppState, resetAppState } from '../core/state/app-state';
import { convertObject } from '../core/text/copy';
import { UnfinishedWork } from '../core/unfinished-work';
import type { VisitRecord, VisitSections } from '../records/visit';
import type { OutletTerms } from '../schemes/engine/outlet-terms';
import { OrderInProgress } from '../schemes/order-in-progress';
import type { UnfinishedVisit } from './unfinished-visit';

/** Where the state keeps the sections of the visit in progress, in the order of its record. */
const fields = {
  stock: 'stock_list',
  survey: 'survey_list',
  order: 'order_list',
  consignment: 'consignment_list',
  sale_consignment: 'consignment_list_sale',
  return_consignment: 'consignment_list_return',
  promotion: 'promotion_list',
  posm: 'posm_list',
  feedback: 'feedback_list',
  r_and_o: 'r_and_o_list',
  gratis_item: 'gratis_item_list',
  gratis_item_cross_sku: 'gratis_item_list_cross_sku',
  brand_audit_material: 'brand_material_list',
} as const satisfies Record<keyof VisitSections, keyof typeof AppState>;

const sectionNames = Object.keys(fields) as (keyof VisitSections)[];

/**
 * The work of the visit in progress, which lies in the state until the review saves it. Its order belongs to
 * `OrderInProgress`; the dialogs of the visit write the other sections themselves.
 *
 * A saved visit is corrected by `reopen(record)`; then the visit screen opens with `update_task` 1.
 */
@Injectable({ providedIn: 'root' })
export class VisitInProgress {
  private readonly order = inject(OrderInProgress);
  private readonly media = inject(MediaFiles);
  private readonly unfinished = inject(UnfinishedWork);
  /** What the visit goes on from; none in a new one. */
  recorded?: VisitRecord;
  /** With what the open review could go on. */
  reviewSoFar?: () => UnfinishedVisit['review'];

  /** To be read only. */
  get sections(): VisitSections {
    return Object.fromEntries(
      sectionNames.map((name) => [name, AppState[fields[name]]]),
    ) as unknown as VisitSections;
  }

  /** The saved visit that is corrected; none in a new one. */
  get saved(): VisitRecord | undefined {
    const { checkedTask, last_id_checkedTask } = AppState;
    return checkedTask[`task_${last_id_checkedTask}`] as VisitRecord | undefined;
  }

  /** Takes the sections of a record in. The record itself stays as it is. */
  reopen(record: VisitRecord): void {
    this.end();
    for (const name of sectionNames) {
      Object.assign(AppState, { [fields[name]]: convertObject(record[name] ?? {}) });
    }
    const isSaved = `task_${record.taskCheckID}` in AppState.checkedTask;
    AppState.last_id_checkedTask = isSaved ? String(record.taskCheckID) : '';
    this.recorded = record;
  }

  /** Begins at an outlet, with nothing that an earlier visit has left, or with what `reopen` has brought. */
  start(
    outlet: OutletTerms,
    { update_task, is_edit_po }: { update_task?: number; is_edit_po?: number },
  ): void {
    if (update_task !== 1) this.end();
    resetAppState('current_stock', 'safeStockLevel');
    this.order.start(outlet, {
      ...this.sections,
      domestic_trade_id: this.recorded?.domestic_trade_id,
      dateTime_finish_task: this.saved?.dateTime_finish_task,
      is_edit_po,
    });
  }

  /** Empties the visit. Its photos and voice notes stay: a saved record names them. */
  end(): void {
    this.order.end();
    this.recorded = undefined;
    this.reviewSoFar = undefined;
    resetAppState(...Object.values(fields), 'brand_material', 'last_id_checkedTask');
  }

  /** Drops the visit with the photos and voice notes that only it names. */
  async discard(): Promise<void> {
    const { sections } = this;
    const { brand_material } = AppState;
    this.end();
    this.unfinished.discard();
    await this.media.discardWhenWritten(filesNamedIn([sections, brand_material]));
  }
}
