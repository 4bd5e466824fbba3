import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';

import { LanguageService } from '../../core/labels/language-service';
import { funFormatDate } from '../../core/text/dates';
import { Icon } from '../../core/ui/icon';
import type { CodedChoice } from '../../records/lookups';
import { TradeTerms } from './trade-terms';
import { TradeTermsFields } from './trade-terms-fields';

/**
 * What the user may change about the terms of a sale or an order. It is rarely done: until the fields are
 * wanted, one line tells what holds now.
 */
@Component({
  selector: 'app-trade-terms-block',
  imports: [Icon, TradeTermsFields],
  templateUrl: './trade-terms-block.html',
  styleUrl: './trade-terms-block.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TradeTermsBlock {
  protected readonly terms = inject(TradeTerms);
  protected readonly value_label = inject(LanguageService).current();
  protected readonly isOpen = signal(false);

  /** What holds now, by its code; only the names of the fields while nothing does. */
  protected readonly summary = computed(() => {
    const { terms, value_label } = this;
    const { allow_update_dt, allow_update_ct, allow_post_date_back } = terms.allowed();
    const trade = codeOf(terms.domestic_trade_list, terms.id_select_domestic_trade());
    const group = codeOf(terms.list_credit_term_group, terms.id_select_credit_term_group());
    const term = codeOf(terms.list_credit_term(), terms.id_select_credit_term());
    const date = terms.idTxtPostDateBack();
    const lines = [
      { isShown: allow_update_dt, label: value_label.domestic_trade, value: trade },
      { isShown: allow_update_ct, label: value_label.credit_term, value: term ?? group },
      {
        isShown: allow_post_date_back,
        label: value_label.post_date_back,
        value: date && funFormatDate(date),
      },
    ].filter(({ isShown }) => isShown);
    const chosen = lines.filter(({ value }) => value);
    return chosen.length ? chosen : lines;
  });
}

function codeOf(choices: readonly CodedChoice[], id: number): string | undefined {
  return choices.find((choice) => Number(choice.id) === id)?.code;
}
