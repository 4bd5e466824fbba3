import { computed, inject, Injectable, signal } from '@angular/core';

import { LocationGate } from '../../core/location/location-gate';
import { MediaFiles } from '../../core/media/media-files';
import { filesNamedIn } from '../../core/media/named-files';
import type { Screens } from '../../core/navigation/screens';
import { AppState } from '../../core/state/app-state';
import { funGetDateTime } from '../../core/text/dates';
import { amountOf } from '../../core/text/numbers';
import { UnfinishedWork } from '../../core/unfinished-work';
import type { CollectedInvoicePayment, DepotCollectionTask } from '../../records/depot-collection';
import { isCovered } from '../../records/deposit';
import { hasMembers } from '../../records/keyed';
import type { OpenInvoice } from '../../records/open-invoice';

/** With what a visit to a depot goes on after the phone has ended the app. */
export interface UnfinishedCollection extends Omit<DepotCollectionTask, 'routePlan'> {
  list_invoice: OpenInvoice[];
}

/**
 * What is collected at a depot while its invoices are open. It outlives the app, with its photos, until it is saved
 * or given up.
 */
@Injectable()
export class CollectionInProgress {
  private readonly unfinished = inject(UnfinishedWork);
  private readonly media = inject(MediaFiles);
  private readonly gate = inject(LocationGate);

  /** None until they have come from the server. */
  readonly list_invoice = signal<OpenInvoice[] | undefined>(undefined);
  private readonly collected = signal<Omit<DepotCollectionTask, 'routePlan'>>({
    dateTime_start: funGetDateTime(),
    currentLat: '',
    currentLng: '',
    invCollected: {},
  });
  readonly hasPayments = computed(() => hasMembers(this.collected().invCollected));

  begin(params: Screens['DepotUnpaidInvoicesDialog']['params']): void {
    if (params.unfinished) {
      const { list_invoice, ...collected } = params.unfinished;
      this.list_invoice.set(list_invoice);
      this.collected.set(collected);
    } else {
      void this.getCurrentLatLng();
    }
    this.unfinished.begin('DepotUnpaidInvoicesDialog', () => {
      const list_invoice = this.list_invoice();
      return list_invoice && { ...params, unfinished: { ...this.collected(), list_invoice } };
    });
  }

  /** A payment takes the place of an earlier one of the same invoice. */
  add(invoice: OpenInvoice, payment: CollectedInvoicePayment): void {
    const invoice_info = { ...invoice, received: 1 };
    this.list_invoice.update((list) =>
      list?.map((other) => (other.id === invoice.id ? invoice_info : other)),
    );
    const key = `_${invoice.id}`;
    const before = this.collected().invCollected;
    const invCollected = { ...before, [key]: { ...payment, invoice_info } };
    this.collected.update((collected) => ({ ...collected, invCollected }));
    // At once: this is money.
    this.unfinished.keep();
    void this.media.discardWhenWritten(filesNamedIn(before[key]));
  }

  /** How far an invoice was paid at this visit. */
  stateOf({ id, balance }: OpenInvoice): 'done' | 'partly' | undefined {
    const payment = this.collected().invCollected[`_${id}`];
    if (!payment) return undefined;
    const due = amountOf(balance.value);
    return isCovered(due, payment.amount_receive, AppState.dataInfo ?? {}) ? 'done' : 'partly';
  }

  task(routePlan: DepotCollectionTask['routePlan']): DepotCollectionTask {
    return { ...this.collected(), routePlan };
  }

  discard(): void {
    this.unfinished.discard();
    void this.media.discardWhenWritten(filesNamedIn(this.collected().invCollected));
  }

  /** Nobody waits for it: without a position the visit is saved as well. */
  private async getCurrentLatLng(): Promise<void> {
    if (!(await this.gate.pass('quiet'))) return;
    const fix = await this.gate.takeFix().catch(() => undefined);
    if (!fix) return;
    const { latitude: currentLat, longitude: currentLng } = fix;
    this.collected.update((collected) => ({ ...collected, currentLat, currentLng }));
  }
}
