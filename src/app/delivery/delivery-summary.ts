/*
 * Draws the summary of a delivery for the outlet and the depot dialog, which pass in all that is
 * shown and the function that makes the record. With `is_detail` 0 it offers to save or discard
 * the delivery in progress; with 1 it can only be left. Saving goes through `DeliveryInProgress`,
 * and both ways out close the surrounding dialog by its name with a `saved` number for the screen
 * that opened it.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { Navigation } from '../core/navigation/navigation';
import { oneAtATime } from '../core/one-at-a-time';
import { Dialogs } from '../core/overlays/dialogs';
import { FooterButton } from '../core/ui/footer-button';
import { ReturnButton } from '../core/ui/return-button';
import { ScreenFrame } from '../core/ui/screen-frame';
import type { AnyDeliveryRecord, DeliveryStatus } from '../records/delivery';
import type { TakenOver } from '../records/delivery-record';
import type { DocumentHead } from '../sales/document-head';
import { OrderHead } from '../sales/order-head';
import type { RecordSection } from '../sales/record-section';
import { RecordSectionBox } from '../sales/record-section-box';
import { DeliveryInProgress } from './delivery-in-progress';
import { OrderStateBadge } from './order-state-badge';

/** All of a dialog that shows what is handed over beside what was ordered: to be saved, or as it was saved. */
@Component({
  selector: 'app-delivery-summary',
  imports: [OrderStateBadge, FooterButton, OrderHead, RecordSectionBox, ReturnButton, ScreenFrame],
  template: `
    <app-screen-frame heading="Checking" [name]="name()" [goToTop]="true">
      <app-order-head logo [head]="head()">
        <app-order-state [state]="state()[0]" [text]="state()[1]" />
      </app-order-head>
      @for (section of sections(); track section.name) {
        <app-record-section [section]="section" />
      }
      <app-return-button
        [caption]="is_detail() === 0 ? value_label.discard : value_label.return"
        (back)="close()"
      />
      @if (is_detail() === 0) {
        <button app-footer-button main picture="save" (click)="save_task()">
          {{ value_label.save }}
        </button>
      }
    </app-screen-frame>
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeliverySummary {
  /**
   * The dialog around this component; it is closed under this name, so it has to be the one that
   * is really open.
   */
  readonly dialog = input.required<'OutletDeliverySummaryDialog' | 'DepotDeliverySummaryDialog'>();
  readonly name = input.required<string>();
  readonly head = input.required<DocumentHead>();
  readonly status = input.required<DeliveryStatus>();
  readonly sections = input.required<readonly RecordSection[]>();
  /** 0: the delivery in progress; 1: a saved one, which is only shown. */
  readonly is_detail = input.required<0 | 1>();
  /** Nobody has typed this delivery: it is given up here, and not in the sheet beneath. */
  readonly isWhole = input.required<boolean>();
  /** The delivery in progress as it is stored. */
  readonly recordOf = input.required<(taken: TakenOver) => AnyDeliveryRecord>();

  private readonly delivery = inject(DeliveryInProgress);
  private readonly navigation = inject(Navigation);
  private readonly dialogs = inject(Dialogs);
  /**
   * Shared by saving and closing, so that both pass through the same guard and not each through
   * its own.
   */
  private readonly once = oneAtATime();
  protected readonly value_label = inject(LanguageService).current();
  /**
   * Whatever is not 'Fully' counts as partly delivered.
   */
  protected readonly state = computed(() =>
    this.status() === 'Fully' ? (['done', 'FULLY'] as const) : (['partly', 'PARTIAL'] as const),
  );

  protected async save_task(): Promise<void> {
    await this.once(async () => {
      // The record is made during this call, while the goods are still in progress; a successful
      // save empties them before the dialog closes.
      const isStored = await this.delivery.save(this.recordOf());
      // After a failed save the dialog stays open with the delivery as it was, so the user can try
      // again.
      if (isStored) await this.navigation.close(this.dialog(), { saved: 1 });
    });
  }

  protected async close(): Promise<void> {
    await this.once(async () => {
      const isWhole = this.isWhole();
      // Only a whole delivery needs the question, as giving it up here drops it; a no leaves the
      // dialog open.
      if (isWhole && !(await this.dialogs.ask(this.value_label.msg_29))) return;
      // A whole delivery that is given up reports 1, just as a stored one does, so 1 does not
      // prove that something was saved. Otherwise 2 tells the opener that the user only went back.
      await this.navigation.close(this.dialog(), { saved: isWhole ? 1 : 2 });
    });
  }
}
