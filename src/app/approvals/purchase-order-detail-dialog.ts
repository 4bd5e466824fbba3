/*
 * Loads one purchase order into a readable document and sends the user's decision about it.
 * Loading goes through PurchaseOrderRequests and ends in the document or problem signal; deciding
 * goes through ServerCalls and needs just the order's id. Approve and reject differ in their
 * questions and texts, then share decide. An accepted decision sets success, and closing from
 * there returns the result by which the list drops the order.
 */
import {
  ChangeDetectionStrategy,
  Component,
  inject,
  input,
  signal,
  type OnInit,
} from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { Navigation } from '../core/navigation/navigation';
import { oneAtATime } from '../core/one-at-a-time';
import { Dialogs } from '../core/overlays/dialogs';
import { ServerCalls } from '../core/server/server-calls';
import { AppState } from '../core/state/app-state';
import { AmountRows } from '../core/ui/amount-rows';
import { EmptyState } from '../core/ui/empty-state';
import { FooterButton } from '../core/ui/footer-button';
import { LoadingBox } from '../core/ui/loading-box';
import { MainButton } from '../core/ui/main-button';
import { ReturnButton } from '../core/ui/return-button';
import { ScreenFrame } from '../core/ui/screen-frame';
import { SuccessPanel, type SuccessMessage } from '../core/ui/success-panel';
import type { OrderToApprove, PendingPurchaseOrder } from '../records/pending-purchase-order';
import { OrderHead } from '../sales/order-head';
import { RecordSectionBox } from '../sales/record-section-box';
import { purchaseOrderDocument, type PurchaseOrderDocument } from './purchase-order-document';
import { PurchaseOrderRequests, requestLimit, withName } from './purchase-order-requests';

/**
 * A purchase order, to be approved or rejected. Its id is enough for that: the user may decide before the order is
 * there, or without it.
 */
@Component({
  selector: 'page-modalpodetail',
  imports: [
    AmountRows,
    EmptyState,
    FooterButton,
    LoadingBox,
    MainButton,
    OrderHead,
    RecordSectionBox,
    ReturnButton,
    ScreenFrame,
    SuccessPanel,
  ],
  templateUrl: './purchase-order-detail-dialog.html',
  styles: `
    app-order-head {
      padding: var(--app-gap-m);
      background: var(--app-surface);
    }

    [aboveFooter] {
      padding: var(--app-gap-s) var(--app-gap);
      border-top: 1px solid var(--app-line);
      background: var(--app-surface);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PurchaseOrderDetailDialog implements OnInit {
  /**
   * The order as the list knows it. Just its id is read here; the details shown come from the
   * server's answer.
   */
  readonly data = input.required<PendingPurchaseOrder>();

  private readonly navigation = inject(Navigation);
  private readonly dialogs = inject(Dialogs);
  private readonly calls = inject(ServerCalls);
  private readonly requests = inject(PurchaseOrderRequests);
  /** Two buttons tapped in haste would ask two questions, and send two decisions. */
  private readonly once = oneAtATime();

  protected readonly value_label = inject(LanguageService).current();
  protected readonly isLoading = signal(true);
  protected readonly document = signal<PurchaseOrderDocument | undefined>(undefined);
  protected readonly problem = signal('');
  protected readonly success = signal<SuccessMessage | undefined>(undefined);

  ngOnInit(): void {
    void this.load_po_detail();
  }

  /**
   * Does not run inside once, so a slow load does not block the two decision buttons.
   */
  protected async load_po_detail(): Promise<void> {
    this.isLoading.set(true);
    // An answer counts only with a total_row above zero and an invoice_info. A missing total_row
    // becomes NaN, which fails the comparison just as "0" does, and ask then returns a problem
    // text instead of data.
    const { data, problem = '' } = await this.requests.ask(
      {
        event_post: 'api_getdata_po_detail',
        fields: { inv_id: this.data().id },
        failure: this.value_label.msg_4,
      },
      ({ total_row, outlet_info, invoice_info }) =>
        Number(total_row) > 0 && invoice_info
          ? purchaseOrderDocument(
              invoice_info as OrderToApprove,
              outlet_info ?? {},
              AppState.dataInfo ?? {},
              this.value_label,
            )
          : undefined,
    );
    // Both signals are written on each load, so a failed reload also removes a document shown
    // before.
    this.document.set(data);
    this.problem.set(problem);
    this.isLoading.set(false);
  }

  protected async click_approve(): Promise<void> {
    const { msg_78, approve, approve_p_o } = this.value_label;
    // The question and the sending share one call of once; guarding the sending alone would still
    // let a second question open over the first.
    await this.once(async () => {
      if (!(await this.dialogs.ask(msg_78))) return;
      await this.decide('api_postdata_approve_po', approve, 'Dismiss', approve_p_o);
    });
  }

  protected async click_reject(): Promise<void> {
    const { msg_79, msg_80, reject, close, p_o } = this.value_label;
    await this.once(async () => {
      // Rejecting takes two confirmations, one after the other. A no to the first ends it without
      // the second being asked, and nothing is sent unless both are answered yes.
      if (!(await this.dialogs.ask(msg_79)) || !(await this.dialogs.ask(msg_80))) return;
      await this.decide('api_postdata_reject_po', reject, close, `${reject} ${p_o}`);
    });
  }

  /**
   * The list screen checks success in this result; without it the decided order would remain in
   * the list.
   */
  protected close_modal_mc(): Promise<void> {
    this.success.set(undefined);
    return this.navigation.close('PurchaseOrderDetailDialog', { success: true });
  }

  private async decide(
    event_post: string,
    failureTitle: string,
    button: string,
    title: string,
  ): Promise<void> {
    const { msg_4, please_try_again, successfully, ok } = this.value_label;
    // The version is added by hand because this call bypasses PurchaseOrderRequests.ask, which
    // would otherwise put it in.
    const fields = { version: AppState.version_app_number, inv_id: this.data().id };
    const reply = await this.calls.send({
      operation: { event_post, fields },
      limit: requestLimit,
      noConnection: false,
      // An absent message and an empty one both fall back to the general text, so the user never
      // gets a blank refusal.
      refusal: ({ message }) => (message?.length ? message : please_try_again),
      failure: withName(msg_4),
      failureTitle,
      button,
    });
    // Without a reply, success stays unset and the dialog remains open, so the user can decide
    // again.
    if (reply) this.success.set({ title, message: successfully, button: ok });
  }
}
