import { inject, Injectable, linkedSignal, signal } from '@angular/core';

import { amountOf } from '../core/text/numbers';
import { allowedTerms, type AllowedTerms } from '../sales/trade-terms/trade-term-options';
import { TradeTerms } from '../sales/trade-terms/trade-terms';
import { OrderInProgress } from '../schemes/order-in-progress';
import { OutletVisit } from './outlet-visit';
import { VisitInProgress } from './visit-in-progress';

/** The terms of the visit's sale or order. They begin as the outlet's own. */
@Injectable()
export class VisitTradeTerms extends TradeTerms {
  private readonly visit = inject(OutletVisit);
  private readonly order = inject(OrderInProgress);
  private readonly inProgress = inject(VisitInProgress);

  override readonly id_select_domestic_trade = signal(0);
  override readonly id_select_credit_term_group = signal(0);
  override readonly id_select_credit_term = signal(0);
  override readonly idTxtPostDateBack = signal('');

  /** What may be changed once stays so, also for the next consumer. */
  override readonly allowed = linkedSignal<AllowedTerms, AllowedTerms>({
    source: () =>
      allowedTerms(this.data.merchant_info ?? {}, {
        ...this.visit.entry,
        lbl_order: this.visit.mode().lbl_order,
      }),
    computation: (now, before) => ({
      allow_update_dt: now.allow_update_dt || before?.value.allow_update_dt === true,
      allow_update_ct: now.allow_update_ct || before?.value.allow_update_ct === true,
      allow_post_date_back: now.allow_post_date_back || before?.value.allow_post_date_back === true,
    }),
  });

  begin(): void {
    const { recorded } = this.inProgress;
    // A corrected visit keeps the credit term that it was saved with.
    const { credit_term_group_id, credit_term_id } =
      recorded?.outlet_info ?? this.visit.outlet.terms;
    this.id_select_domestic_trade.set(this.order.domestic_trade_id);
    this.id_select_credit_term_group.set(amountOf(credit_term_group_id));
    this.id_select_credit_term.set(amountOf(credit_term_id));
    this.idTxtPostDateBack.set(recorded?.post_date_back ?? '');
  }

  override domestic_trade_change(id: number): void {
    this.id_select_domestic_trade.set(id);
    this.order.domestic_trade_change(id);
    this.visit.changed();
  }

  override credit_term_group_change(id: number): void {
    this.id_select_credit_term_group.set(id);
    this.id_select_credit_term.set(0);
    this.visit.changed();
  }

  override credit_term_change(id: number): void {
    this.id_select_credit_term.set(id);
    this.visit.changed();
  }

  override post_date_change(date: string): void {
    this.idTxtPostDateBack.set(date);
    this.visit.changed();
  }
}
