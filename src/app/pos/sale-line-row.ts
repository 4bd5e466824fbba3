import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { SlideButton } from '../core/ui/slide-button';
import { SlideRow } from '../core/ui/slide-row';
import type { MoneyText } from '../records/money-text';
import type { PosSaleLine } from '../records/pos-sale';
import type { FreeItem } from '../records/schemes';

export type LineAction = 'open' | 'add' | 'subtract' | 'delete';

/** A line of a van sale, with quick changes beneath. */
@Component({
  selector: 'app-sale-line-row',
  imports: [SlideButton, SlideRow],
  templateUrl: './sale-line-row.html',
  styleUrl: './sale-line-row.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SaleLineRow {
  readonly line = input.required<PosSaleLine>();
  /** What the line has won by itself. */
  readonly freeGoods = input.required<readonly FreeItem[]>();
  readonly currency = input.required<string>();
  readonly money = input.required<MoneyText>();
  readonly act = output<LineAction>();

  protected readonly value_label = inject(LanguageService).current();
  /** How the customer's discount on the product is given; none without one. */
  protected readonly discount = computed(() => {
    const { is_discount, dis_status_id, discount_info } = this.line();
    if (!is_discount) return '';
    if (dis_status_id === 1) return `${discount_info.discount_percent_format}%`;
    const isPerUnit = dis_status_id === 3;
    const { discount_amount_f, discount_amount_format } = discount_info;
    return (isPerUnit ? discount_amount_f : discount_amount_format) + this.currency();
  });
}
