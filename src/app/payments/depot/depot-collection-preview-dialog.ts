/*
 * Shows the payments collected at a depot with their total, and turns the task into a stored
 * record when the user saves. Saving ends the unfinished work and adds the record in one change,
 * then shows the success panel. Closing the panel hands the record to the caller, while leaving
 * without saving reports that nothing was received. The task itself is only read here.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';

import { LanguageService } from '../../core/labels/language-service';
import { Navigation } from '../../core/navigation/navigation';
import { Busy } from '../../core/overlays/busy';
import { AppState } from '../../core/state/app-state';
import { newId } from '../../core/state/new-id';
import { Store } from '../../core/store/store';
import { AmountRows } from '../../core/ui/amount-rows';
import { EndlessList } from '../../core/ui/endless-list';
import { FooterButton } from '../../core/ui/footer-button';
import { ListRow } from '../../core/ui/list-row';
import { ReturnButton } from '../../core/ui/return-button';
import { ScreenFrame } from '../../core/ui/screen-frame';
import { SuccessPanel, type SuccessMessage } from '../../core/ui/success-panel';
import { UnfinishedWork } from '../../core/unfinished-work';
import {
  depotCollection,
  totalCollected,
  type DepotCollection,
  type DepotCollectionTask,
} from '../../records/depot-collection';
import { valuesOf, type Value } from '../../records/keyed';
import { moneyTextOf } from '../../records/money-text';
import { InvoiceCaptions } from '../invoice-captions';
import { InvoiceRow } from '../invoice-row';

/** What was collected at a depot. Here it is saved, and then waits to be sent. */
@Component({
  selector: 'page-preview-collected-payment-depo',
  imports: [
    AmountRows,
    EndlessList,
    FooterButton,
    InvoiceCaptions,
    InvoiceRow,
    ListRow,
    ReturnButton,
    ScreenFrame,
    SuccessPanel,
  ],
  templateUrl: './depot-collection-preview-dialog.html',
  styles: `
    h2 {
      padding: var(--app-gap-m) var(--app-gap);
      background: var(--app-surface);
      text-transform: uppercase;
    }

    app-amount-rows {
      padding: var(--app-gap-xs) var(--app-gap);
      background: var(--app-surface);
      box-shadow: 0 -1px 0 var(--app-line);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DepotCollectionPreviewDialog {
  readonly task = input.required<DepotCollectionTask>();

  private readonly store = inject(Store);
  private readonly busy = inject(Busy);
  private readonly unfinished = inject(UnfinishedWork);
  private readonly navigation = inject(Navigation);
  protected readonly value_label = inject(LanguageService).current();

  protected readonly heading = [
    this.value_label.detail,
    `${this.value_label.collect} ${this.value_label.payment}`,
  ];
  protected readonly captions = [this.value_label.date, `${this.value_label.amount}/INV`];
  /**
   * Made once from the settings at opening, then used for each row and for the total.
   */
  private readonly money = moneyTextOf(AppState.dataInfo ?? {}, 1);
  protected readonly invCollected_list = computed(() => valuesOf(this.task().invCollected));
  /**
   * A list with a single main row, the form in which AmountRows takes it.
   */
  protected readonly total = computed(() => {
    const value = this.price(totalCollected(this.task().invCollected));
    return [{ caption: this.value_label.total, value, isMain: true }];
  });
  protected readonly success = signal<SuccessMessage | undefined>(undefined);
  private data_payment?: DepotCollection;

  /**
   * The symbol is put directly before the amount. Without merchant data the amount stands alone.
   */
  protected price(amount: Value): string {
    return (AppState.dataInfo?.merchant_info?.currency_symbol ?? '') + this.money(amount);
  }

  protected async clickSave(): Promise<void> {
    await this.busy.run(async () => {
      const isStored = await this.store.saveWork((change) => {
        // In the same change as the record: apart, an app that ends in between could lose the
        // collection, or offer it again although it is saved.
        this.unfinished.end(change);
        const record = depotCollection(newId(), this.task(), AppState.dataInfo ?? {});
        // The key is the id after an underscore, so a record with id 12 is stored under _12.
        change.set(['dataReceivedPayment', `_${record.id}`], record);
        // Kept for close_modal_mc, because the id is made only here and a second call would give
        // another record.
        this.data_payment = record;
      });
      // Without a stored record no success is shown, and the dialog stays open with its task for
      // another try.
      if (!isStored) return;
      // Before the overlay goes: a further tap would save all of it once more.
      const { receive_payment: title, successfully: message, ok: button } = this.value_label;
      this.success.set({ title, message, button });
    });
  }

  /**
   * Runs from the success panel, which appears only after saveWork has filled data_payment and
   * reported success.
   */
  protected async close_modal_mc(): Promise<void> {
    const data = this.data_payment!;
    await this.navigation.close('DepotCollectionPreviewDialog', { received: 1, data });
  }

  /**
   * Ends no unfinished work, so what was collected is still there when the caller goes on.
   */
  protected closemodal(): Promise<void> {
    return this.navigation.close('DepotCollectionPreviewDialog', { received: 0 });
  }
}
