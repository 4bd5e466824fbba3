import { computed, Injectable, signal } from '@angular/core';

import { AppState } from '../../core/state/app-state';
import { convertObject } from '../../core/text/copy';
import { invoiceForms, reopenedInvoice } from '../../records/invoice';
import { moneyTextOf } from '../../records/money-text';
import type { OfferItemAlternative } from '../../records/schemes';
import type { VisitRecord } from '../../records/visit';
import { hasLine } from '../../records/visit-work';
import type { FreeItemPlace } from '../../sales/record-section';
import { withSwap } from './free-goods-swap';
import { savedBefore } from './save-visit';

/** The visit under review with its invoice. The visit in progress stays as it is until this one is saved. */
@Injectable()
export class ReviewedVisit {
  readonly data = AppState.dataInfo ?? {};
  readonly money = moneyTextOf(this.data);

  readonly record = signal({} as VisitRecord);
  readonly isOrder = computed(() => this.record().order_or_sale === 'ORDER');
  readonly hasOrder = computed(() => hasLine(this.record().order));
  /** The visit as it was saved before; none of a new one. */
  private readonly saved = signal<VisitRecord | undefined>(undefined);
  /** What was paid before; it counts until another payment is taken. */
  readonly receivedBefore = signal(0);
  /** What of it counts beside another payment, too. */
  readonly receivedForGood = signal(0);

  readonly forms = computed(() => {
    const record = this.record();
    // A purchase order is priced anew each time.
    return invoiceForms(record, this.data, record.is_edit_po === 1 ? undefined : this.saved());
  });
  /** The customer pays all at once, for a discount. */
  readonly isInFull = signal(false);
  readonly invoice = computed(() => {
    const { normal, inFull } = this.forms();
    return (this.isInFull() && inFull) || normal;
  });

  begin(task: VisitRecord): void {
    this.record.set(convertObject(task));
    const { record: saved, payment, receivedForGood } = savedBefore(task);
    this.saved.set(saved);
    this.receivedForGood.set(receivedForGood);
    this.receivedBefore.set(receivedForGood + (payment?.amount_receive ?? 0));
    this.resetInvoice();
  }

  /** The invoice without a new payment: a corrected visit that was paid in full stays so. */
  resetInvoice(): void {
    const saved = this.saved();
    const forms = this.forms();
    const invoice = saved && reopenedInvoice(saved, forms, this.receivedBefore(), this.data);
    this.isInFull.set(invoice !== undefined && invoice === forms.inFull);
  }

  swap(place: FreeItemPlace, chosen: OfferItemAlternative): void {
    this.record.update((record) => withSwap(record, place, chosen, this.money));
  }
}
