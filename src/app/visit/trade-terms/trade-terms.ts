/*
 * Holds the trade, credit group, credit term and post date of the visit as signals, beside the
 * lists to choose from and the permissions to change them. `begin` fills the signals from what the
 * order, the saved visit and the outlet hold at that moment, so these must be ready before it
 * runs. Later choices arrive through the change methods, which keep dependent values in step: the
 * trade is handed on to the order, and a new group drops the term.
 */
import { computed, inject, Injectable, linkedSignal, signal } from '@angular/core';

import { AppState } from '../../core/state/app-state';
import { amountOf } from '../../core/text/numbers';
import { entries } from '../../records/keyed';
import { OrderInProgress } from '../../schemes/order-in-progress';
import { OutletVisit } from '../outlet-visit';
import { VisitInProgress } from '../visit-in-progress';
import { allowedTerms, load_domestic_trade, type AllowedTerms } from './trade-term-options';

/** The terms of the visit's sale or order. They begin as the outlet's own; ids are numbers, and 0 is none. */
@Injectable()
export class TradeTerms {
  private readonly visit = inject(OutletVisit);
  private readonly order = inject(OrderInProgress);
  private readonly inProgress = inject(VisitInProgress);
  private readonly data = AppState.dataInfo ?? {};

  readonly domestic_trade_list = load_domestic_trade(this.data);
  readonly list_credit_term_group = entries(this.data.credit_term).map(([, group]) => group);

  readonly id_select_domestic_trade = signal(0);
  readonly id_select_credit_term_group = signal(0);
  readonly id_select_credit_term = signal(0);
  /** "YYYY-MM-DD", or empty. */
  readonly idTxtPostDateBack = signal('');

  /**
   * Group 3 is looked up as `_3`. The list follows the group signal, so it is worked out again as
   * soon as another group is chosen.
   */
  readonly list_credit_term = computed(() =>
    entries(this.data.credit_term?.[`_${this.id_select_credit_term_group()}`]?.list).map(
      ([, term]) => term,
    ),
  );

  /** What may be changed once stays so, also for the next consumer. */
  readonly allowed = linkedSignal<AllowedTerms, AllowedTerms>({
    source: () =>
      allowedTerms(this.data.merchant_info ?? {}, {
        ...this.visit.entry,
        lbl_order: this.visit.mode().lbl_order,
      }),
    // Each permission is joined with its former value: true before and false now gives true. On
    // the first run `before` is undefined, and the comparison with true turns that into false.
    computation: (now, before) => ({
      allow_update_dt: now.allow_update_dt || before?.value.allow_update_dt === true,
      allow_update_ct: now.allow_update_ct || before?.value.allow_update_ct === true,
      allow_post_date_back: now.allow_post_date_back || before?.value.allow_post_date_back === true,
    }),
  });

  readonly isOffered = computed(() => Object.values(this.allowed()).includes(true));

  begin(): void {
    const { saved } = this.inProgress;
    // A corrected visit keeps the credit term that it was saved with.
    const { credit_term_group_id, credit_term_id } = saved?.outlet_info ?? this.visit.outlet.terms;
    this.id_select_domestic_trade.set(this.order.domestic_trade_id);
    this.id_select_credit_term_group.set(amountOf(credit_term_group_id));
    this.id_select_credit_term.set(amountOf(credit_term_id));
    this.idTxtPostDateBack.set(saved?.post_date_back ?? '');
  }

  domestic_trade_change(id: number): void {
    this.id_select_domestic_trade.set(id);
    // The order learns of the trade before the visit hears of a change, so whatever answers to
    // that change finds the order in the new trade.
    this.order.domestic_trade_change(id);
    this.visit.changed();
  }

  credit_term_group_change(id: number): void {
    this.id_select_credit_term_group.set(id);
    // A term belongs to the list of its group. Going from group 3 with term 4 to group 5 therefore
    // leaves 5 and 0, not a term of another group.
    this.id_select_credit_term.set(0);
  }
}
