import { computed, Injectable, signal, type Signal } from '@angular/core';

import { AppState } from '../../core/state/app-state';
import { entries } from '../../records/keyed';
import { load_domestic_trade, type AllowedTerms } from './trade-term-options';

/**
 * The terms of the sale or order that a screen makes out. Each kind of screen has its own, which knows what may
 * be changed and what a change does to the prices. Ids are numbers, and 0 is none.
 */
@Injectable()
export abstract class TradeTerms {
  protected readonly data = AppState.dataInfo ?? {};

  readonly domestic_trade_list = load_domestic_trade(this.data);
  readonly list_credit_term_group = entries(this.data.credit_term).map(([, group]) => group);

  readonly id_select_domestic_trade = signal(0);
  readonly id_select_credit_term_group = signal(0);
  readonly id_select_credit_term = signal(0);
  /** "YYYY-MM-DD", or empty. */
  readonly idTxtPostDateBack = signal('');

  readonly list_credit_term = computed(() =>
    entries(this.data.credit_term?.[`_${this.id_select_credit_term_group()}`]?.list).map(
      ([, term]) => term,
    ),
  );

  abstract readonly allowed: Signal<AllowedTerms>;

  readonly isOffered = computed(() => Object.values(this.allowed()).includes(true));

  domestic_trade_change(id: number): void {
    this.id_select_domestic_trade.set(id);
  }

  credit_term_group_change(id: number): void {
    this.id_select_credit_term_group.set(id);
    this.id_select_credit_term.set(0);
  }
}
