import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';

import { LanguageService } from '../../core/labels/language-service';
import { funGetDate } from '../../core/text/dates';
import { ChoiceField, type Option } from '../../core/ui/choice-field';
import { DateField } from '../../core/ui/date-field';
import type { CodedChoice } from '../../records/lookups';
import type { AllowedTerms } from './trade-term-options';
import { TradeTerms } from './trade-terms';

/** The fields for the terms of a sale or an order that the user may change. */
@Component({
  selector: 'app-trade-terms-fields',
  imports: [ChoiceField, DateField],
  templateUrl: './trade-terms-fields.html',
  host: { class: 'form' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TradeTermsFields {
  readonly shown = input.required<Partial<AllowedTerms>>();

  protected readonly terms = inject(TradeTerms);
  protected readonly value_label = inject(LanguageService).current();
  protected readonly trades = this.options(this.terms.domestic_trade_list);
  protected readonly creditTermGroups = this.options(this.terms.list_credit_term_group);
  protected readonly creditTerms = computed(() => this.options(this.terms.list_credit_term()));
  protected readonly maxDate_postDateBack = yesterday();

  private options(choices: readonly CodedChoice[]): Option[] {
    return [
      { value: '0', text: this.value_label.unselect },
      ...choices.map(({ id, code, name }) => ({ value: String(id), text: `${code} (${name})` })),
    ];
  }
}

function yesterday(): string {
  const day = new Date();
  day.setDate(day.getDate() - 1);
  return funGetDate(day);
}
