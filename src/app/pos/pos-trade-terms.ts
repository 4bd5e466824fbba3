import { computed, inject, Injectable, signal } from '@angular/core';

import type { PictureName } from '../core/ui/pictures';
import type { CodedChoice } from '../records/lookups';
import { termsAllowedDuring, type AllowedTerms } from '../sales/trade-terms/trade-term-options';
import { TradeTerms } from '../sales/trade-terms/trade-terms';
import { SaleInProgress } from './sale-in-progress';

/** A term of the sale beside its customer; a tap opens its fields. */
interface TermCell {
  caption: string;
  picture: PictureName;
  /** What the sale has; nothing while it has none. */
  code?: string;
  note?: string;
  fields: Partial<AllowedTerms>;
}

/** The terms of the van sale in progress. Their fields are in a panel, which closes when the choice is complete. */
@Injectable()
export class PosTradeTerms extends TradeTerms {
  private readonly sale = inject(SaleInProgress);

  override readonly id_select_domestic_trade = this.sale.domestic_trade_id;
  override readonly id_select_credit_term_group = this.sale.credit_term_group_id;
  override readonly id_select_credit_term = this.sale.credit_term_id;
  override readonly idTxtPostDateBack = this.sale.post_date_back;
  override readonly allowed = signal(termsAllowedDuring('pos', this.data.merchant_info ?? {}));

  /** The term whose fields are open. */
  readonly opened = signal<TermCell | undefined>(undefined);

  readonly cells = computed((): TermCell[] => {
    const trade = chosen(this.domestic_trade_list, this.id_select_domestic_trade());
    const group = chosen(this.list_credit_term_group, this.id_select_credit_term_group());
    const term = chosen(this.list_credit_term(), this.id_select_credit_term());
    const { allow_update_dt, allow_update_ct, allow_post_date_back } = this.allowed();
    const cells: TermCell[] = [
      {
        caption: 'Domestic Trade',
        picture: 'business',
        code: trade?.code,
        note: trade?.name,
        fields: { allow_update_dt },
      },
      {
        caption: 'Credit Term',
        picture: 'credit',
        code: group?.code,
        note: term?.name,
        fields: { allow_update_ct },
      },
      {
        caption: 'Back Date Posting',
        picture: 'backDate',
        code: this.idTxtPostDateBack(),
        fields: { allow_post_date_back },
      },
    ];
    return cells.filter(({ fields }) => Object.values(fields).includes(true));
  });

  override domestic_trade_change(id: number): void {
    this.sale.domestic_trade_change(id);
    this.opened.set(undefined);
  }

  /** The credit term is still to be chosen. */
  override credit_term_group_change(id: number): void {
    this.sale.credit_term_group_change(id);
  }

  override credit_term_change(id: number): void {
    this.sale.credit_term_change(id);
    if (id) this.opened.set(undefined);
  }

  override post_date_change(date: string): void {
    this.sale.post_date_change(date);
  }
}

function chosen<Choice extends CodedChoice>(
  choices: readonly Choice[],
  id: number,
): Choice | undefined {
  return choices.find((choice) => Number(choice.id) === id);
}
