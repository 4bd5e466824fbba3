import { inject, Injectable, signal } from '@angular/core';

import { CheckInIds } from '../check-in/check-in-ids';
import type { VisitEntryParams } from '../check-in/visit-entry';
import { LanguageService } from '../core/labels/language-service';
import { Dialogs } from '../core/overlays/dialogs';
import { viewOf } from '../core/screen/view-of';
import { AppState } from '../core/state/app-state';
import { funGetDateTime } from '../core/text/dates';
import { UnfinishedWork } from '../core/unfinished-work';
import {
  isChoiceOpen,
  saleOrOrder,
  withChoice,
  withSavedChoice,
  type SaleOrOrderMode,
} from '../records/sale-or-order';
import type { UnfinishedVisit } from './unfinished-visit';
import { visitedOutlet, type VisitedOutlet } from './visited-outlet';
import { VisitInProgress } from './visit-in-progress';

/** The visit that the screen shows: where it is, whether it sells or takes orders, and its work so far. */
@Injectable()
export class OutletVisit {
  private readonly inProgress = inject(VisitInProgress);
  private readonly unfinished = inject(UnfinishedWork);
  private readonly checkIns = inject(CheckInIds);
  private readonly dialogs = inject(Dialogs);
  private readonly value_label = inject(LanguageService).current();

  entry!: VisitEntryParams;
  outlet!: VisitedOutlet;
  dateTime_start = '';
  readonly mode = signal<SaleOrOrderMode>(saleOrOrder({}, { your_group_id: '' }));
  /** Refreshed after each change of the visit, by the screen as by its lists. */
  readonly sections = viewOf(() => this.inProgress.sections);

  /** Unfinished work comes back as it was. */
  begin(entry: VisitEntryParams, unfinished?: UnfinishedVisit): void {
    this.entry = entry;
    this.outlet = unfinished?.outlet ?? visitedOutlet(entry, AppState.dataInfo ?? {});
    if (unfinished) {
      this.inProgress.reopen(unfinished.record);
      this.checkIns.begin(entry)(unfinished.check_in_id);
    }
    const update_task = unfinished ? 1 : entry.update_task;
    this.inProgress.start(this.outlet.terms, { ...entry, update_task });
    const { recorded } = this.inProgress;
    this.dateTime_start = recorded?.dateTime_start_task ?? funGetDateTime();
    const mode = this.initialMode();
    this.setMode(recorded ? withSavedChoice(mode, recorded) : mode);
  }

  /** The next sale at the same outlet: it begins with its first change. */
  beginNext(): void {
    this.inProgress.end();
    this.entry = { ...this.entry, objectImageShopSign: {} };
    this.setMode(this.initialMode());
    this.sections.refresh();
    this.dateTime_start = '';
  }

  changed(): void {
    this.dateTime_start ||= funGetDateTime();
    this.sections.refresh();
    this.unfinished.keepSoon();
  }

  get isChoiceOpen(): boolean {
    return isChoiceOpen(this.mode());
  }

  /** Asks whether the visit sells or takes orders; false when it is still open. */
  async choose(lbl_sale: 'sale' | 'sales'): Promise<boolean> {
    const { choose, sale, orders } = this.value_label;
    const choice = await this.dialogs.pick(choose, [
      { text: sale, value: '0' },
      { text: orders, value: '1' },
    ]);
    if (!choice) return false;
    const mode = withChoice(this.mode(), choice);
    this.setMode(choice === '0' ? { ...mode, lbl_sale_orders: [lbl_sale] } : mode);
    return true;
  }

  private initialMode(): SaleOrOrderMode {
    return saleOrOrder(AppState.dataInfo ?? {}, {
      your_group_id: AppState.your_group_id,
      is_edit_po: this.entry.is_edit_po,
    });
  }

  private setMode(mode: SaleOrOrderMode): void {
    const { status_sale_order, is_order_choose } = mode;
    this.mode.set(mode);
    if (status_sale_order) AppState.status_sale_order = status_sale_order;
    if (is_order_choose) AppState.is_order_choose = is_order_choose;
  }
}
