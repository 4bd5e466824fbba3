import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';

import { LanguageService } from '../../core/labels/language-service';
import { funFormatDate, funGetDate } from '../../core/text/dates';
import { ChoiceField, type Option } from '../../core/ui/choice-field';
import { DateField } from '../../core/ui/date-field';
import { Icon } from '../../core/ui/icon';
import type { CodedChoice } from '../../records/lookups';
import { TradeTerms } from './trade-terms';

/**
 * What the user may change about the terms of a sale or an order. It is rarely done: until the fields are
 * wanted, one line tells what holds now.
 */
@Component({
  selector: 'app-trade-terms-block',
  imports: [ChoiceField, DateField, Icon],
  templateUrl: './trade-terms-block.html',
  styleUrl: './trade-terms-block.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TradeTermsBlock {
  protected readonly terms = inject(TradeTerms);
  protected readonly value_label = inject(LanguageService).current();
  protected readonly isOpen = signal(false);
  protected readonly trades = this.options(this.terms.domestic_trade_list);
  protected readonly creditTermGroups = this.options(this.terms.list_credit_term_group);
  protected readonly creditTerms = computed(() => this.options(this.terms.list_credit_term()));
  protected readonly maxDate_postDateBack = yesterday();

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

  private options(choices: readonly CodedChoice[]): Option[] {
    return [
      { value: '0', text: this.value_label.unselect },
      ...choices.map(({ id, code, name }) => ({ value: id, text: `${code} (${name})` })),
    ];
  }
}

function codeOf(choices: readonly CodedChoice[], id: number): string | undefined {
  return choices.find((choice) => Number(choice.id) === id)?.code;
}

function yesterday(): string {
  const day = new Date();
  day.setDate(day.getDate() - 1);
  return funGetDate(day);
}
