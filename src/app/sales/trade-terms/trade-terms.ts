import { computed, Injectable, type Signal } from '@angular/core';

import { AppState } from '../../core/state/app-state';
import { entries } from '../../records/keyed';
import { load_domestic_trade, type AllowedTerms } from './trade-term-options';

/**
 * The terms of the sale or order that a screen makes out, as their fields show and change them. Each kind of screen
 * has its own, which knows what may be changed and what a change does to the prices. Ids are numbers, and 0 is none.
 */
@Injectable()
export abstract class TradeTerms {
  protected readonly data = AppState.dataInfo ?? {};

  readonly domestic_trade_list = load_domestic_trade(this.data);
  readonly list_credit_term_group = entries(this.data.credit_term).map(([, group]) => group);

  abstract readonly id_select_domestic_trade: Signal<number>;
  abstract readonly id_select_credit_term_group: Signal<number>;
  abstract readonly id_select_credit_term: Signal<number>;
  /** "YYYY-MM-DD", or empty. */
  abstract readonly idTxtPostDateBack: Signal<string>;

  readonly list_credit_term = computed(() =>
    entries(this.data.credit_term?.[`_${this.id_select_credit_term_group()}`]?.list).map(
      ([, term]) => term,
    ),
  );

  abstract readonly allowed: Signal<AllowedTerms>;

  readonly isOffered = computed(() => Object.values(this.allowed()).includes(true));

  abstract domestic_trade_change(id: number): void;
  /** Each group has terms of its own. */
  abstract credit_term_group_change(id: number): void;
  abstract credit_term_change(id: number): void;
  abstract post_date_change(date: string): void;
}
