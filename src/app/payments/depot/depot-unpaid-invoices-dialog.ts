/*
 * Lists what one depot has not paid, collects payments invoice by invoice and passes them on
 * together as one task. The state is in CollectionInProgress, of which each dialog has its own:
 * ngOnInit begins it, load_invoice fills in the invoices, select_invoice adds payments and proceed
 * makes the task for the preview. The dialog closes with is_seleted 1 once the preview reports the
 * collection as received, or with 0 after click_return has discarded it.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  signal,
  type OnInit,
} from '@angular/core';

import { LanguageService } from '../../core/labels/language-service';
import { Navigation } from '../../core/navigation/navigation';
import { oneAtATime } from '../../core/one-at-a-time';
import { Dialogs } from '../../core/overlays/dialogs';
import { ServerCalls, withStatus } from '../../core/server/server-calls';
import { AppState } from '../../core/state/app-state';
import { EmptyState } from '../../core/ui/empty-state';
import { EndlessList } from '../../core/ui/endless-list';
import { FooterButton } from '../../core/ui/footer-button';
import { ListRow } from '../../core/ui/list-row';
import { MainButton } from '../../core/ui/main-button';
import { ReturnButton } from '../../core/ui/return-button';
import { ScreenFrame } from '../../core/ui/screen-frame';
import { depotAsOutlet } from '../../records/depot-collection';
import { valuesOf, type Collection } from '../../records/keyed';
import type { OpenInvoice } from '../../records/open-invoice';
import type { DepotRouteStop } from '../../records/places';
import type { PaymentKind } from '../../records/received-payment';
import { CustomerCard } from '../customer-card';
import { InvoiceCaptions } from '../invoice-captions';
import { InvoiceRow } from '../invoice-row';
import { CollectionInProgress, type UnfinishedCollection } from './collection-in-progress';

/** The unpaid invoices of a depot. Their payments are taken one by one, and saved together. */
@Component({
  selector: 'page-list-invoice-depo',
  imports: [
    CustomerCard,
    EmptyState,
    EndlessList,
    FooterButton,
    InvoiceCaptions,
    InvoiceRow,
    ListRow,
    MainButton,
    ReturnButton,
    ScreenFrame,
  ],
  providers: [CollectionInProgress],
  templateUrl: './depot-unpaid-invoices-dialog.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DepotUnpaidInvoicesDialog implements OnInit {
  /**
   * depo_phone_f is the phone formatted for display. The opener leaves it out for a depot without
   * a number.
   */
  readonly depo_info = input.required<DepotRouteStop & { depo_phone_f?: string }>();
  readonly receive_payment_by = input.required<PaymentKind>();
  /**
   * A collection to go on with. If it is given, the invoices are not asked for from the server.
   */
  readonly unfinished = input<UnfinishedCollection>();

  protected readonly collection = inject(CollectionInProgress);
  private readonly calls = inject(ServerCalls);
  private readonly navigation = inject(Navigation);
  private readonly dialogs = inject(Dialogs);
  private readonly once = oneAtATime();
  protected readonly value_label = inject(LanguageService).current();

  protected readonly heading = [this.value_label.list, `Depo's ${this.value_label.invoice}`];
  protected readonly captions = [this.value_label.date, `${this.value_label.balance}/INV`];
  /**
   * The display phone is taken out before the depot is turned into an outlet, and comes back under
   * the name contact_phone_formate. An empty one becomes undefined.
   */
  protected readonly depot = computed(() => {
    const { depo_phone_f, ...depot } = this.depo_info();
    return { ...depotAsOutlet(depot), contact_phone_formate: depo_phone_f || undefined };
  });
  /** The invoices have not come, so far. */
  protected readonly isMissing = signal(false);
  /**
   * True only for a list that has come and is empty. Before the reply the list is undefined, which
   * does not equal 0, so waiting is not shown as "no invoices".
   */
  protected readonly isEmpty = computed(() => this.collection.list_invoice()?.length === 0);

  ngOnInit(): void {
    const [depo_info, receive_payment_by] = [this.depo_info(), this.receive_payment_by()];
    const unfinished = this.unfinished();
    // Comes before the loading, which writes its invoices into the collection begun here. The
    // inputs can be read at this point, but not yet in the constructor.
    this.collection.begin({ depo_info, receive_payment_by, unfinished });
    if (!unfinished) void this.load_invoice();
  }

  protected async load_invoice(): Promise<void> {
    const reply = await this.calls.send({
      operation: {
        event_post: 'api_getdata',
        frmPage: 'list_invoice_no_paid_depo',
        fields: { store_id: this.depo_info().depo_id, version: AppState.version_app_number },
      },
      limit: 60_000,
      noConnection: false,
      failure: withStatus(this.value_label.msg_4),
    });
    // Set on each attempt, so a later success takes the notice away again. Without a reply the
    // list is left as it was.
    this.isMissing.set(!reply);
    if (!reply) return;
    const list = valuesOf(reply['list'] as Collection<OpenInvoice> | undefined);
    // Each invoice starts with nothing received, whatever the reply says in `received`. The spread
    // makes new objects and leaves those of the reply alone.
    this.collection.list_invoice.set(list.map((invoice) => ({ ...invoice, received: 0 })));
  }

  /** One that was collected can be collected anew: it opens with its whole balance again. */
  protected async select_invoice(data_inv: OpenInvoice): Promise<void> {
    const result = await this.navigation.modal('DepotInvoicePaymentDialog', {
      depo_info: this.depo_info(),
      data_inv,
      receive_payment_by: this.receive_payment_by(),
    });
    // Returning from the payment dialog gives a result without `data`, and the collection then
    // stays as it is.
    if (result?.data) this.collection.add(data_inv, result.data);
  }

  protected async proceed(): Promise<void> {
    const task = this.collection.task(this.depo_info());
    const result = await this.navigation.modal('DepotCollectionPreviewDialog', { task });
    // Anything but 1 means that the preview was left without saving. This dialog stays open with
    // its payments, and the user can change them and proceed again.
    if (result?.received !== 1) return;
    await this.navigation.close('DepotUnpaidInvoicesDialog', { is_seleted: 1, data: result.data });
  }

  protected async click_return(): Promise<void> {
    await this.once(async () => {
      const hasPayments = this.collection.hasPayments();
      // Asks only if there is something to lose: without payments the `&&` ends before the
      // question. A no returns before discard, so payments and photos stay.
      if (hasPayments && !(await this.dialogs.ask(this.value_label.msg_28))) return;
      // Also runs when nothing was paid. It is not awaited, so photo files may still be there for
      // a moment after the dialog has closed.
      this.collection.discard();
      await this.navigation.close('DepotUnpaidInvoicesDialog', { is_seleted: 0 });
    });
  }
}
