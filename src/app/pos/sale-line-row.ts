import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';

import { type QuantityChange, QuantityRow } from '../core/ui/quantity-row';
import type { MoneyText } from '../records/money-text';
import type { PosSaleLine } from '../records/pos-sale';
import type { FreeItem } from '../records/schemes';

export type LineAction = 'open' | QuantityChange;

/** A line of a van sale, with quick changes beneath. */
@Component({
  selector: 'app-sale-line-row',
  imports: [QuantityRow],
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
