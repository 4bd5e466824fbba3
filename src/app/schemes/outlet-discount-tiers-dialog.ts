import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { twoLines } from '../core/labels/titles';
import { viewOf } from '../core/screen/view-of';
import { AppState } from '../core/state/app-state';
import { ReturnButton } from '../core/ui/return-button';
import { ScreenFrame } from '../core/ui/screen-frame';
import { isLooselyOne } from '../records/flags';
import { outletDiscountScheme } from '../records/outlet-discount';
import type { OutletDiscountRow } from './engine/outlet-discount-tiers';
import { outletTerms } from './engine/outlet-terms';
import type { SchemeSlide } from './scheme-slides';
import { TierSlide } from './tier-slide';

/** Shows the tiers of an outlet's invoice discount: its usual rates, or those for payment in full. */
@Component({
  selector: 'app-outlet-discount-tiers-dialog',
  imports: [ReturnButton, ScreenFrame, TierSlide],
  templateUrl: './outlet-discount-tiers-dialog.html',
  styleUrl: './outlet-discount-tiers-dialog.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OutletDiscountTiersDialog {
  readonly rates = input.required<'usual' | 'full payment'>();
  /** The rows to show, as the opener has prepared them. */
  readonly data = input.required<OutletDiscountRow[]>();
  readonly outlet_info = input.required<object>();

  protected readonly value_label = inject(LanguageService).current();
  private readonly currency = AppState.dataInfo?.merchant_info?.currency_code || 'USD';

  protected readonly heading = viewOf(() => {
    const { discount_scheme, fully_payment } = this.value_label;
    if (this.rates() === 'full payment') return [discount_scheme, fully_payment];
    return twoLines(this.value_label, 'discount', 'scheme');
  });

  private readonly validity = viewOf(() => {
    // The outlet's scheme keys have the same names in every record.
    const { outlet_discount } = outletTerms(this.outlet_info(), 'Outlet');
    const scheme = outletDiscountScheme(AppState.dataInfo ?? {}, outlet_discount);
    const { date_start, date_end = '' } = scheme ?? {};
    return date_start ? `${date_start} ${this.value_label.to} ${date_end}` : '';
  });

  protected readonly slide = computed<SchemeSlide>(() => ({
    title: this.value_label.discount_scheme,
    dates: this.validity(),
    gives: this.value_label.discount,
    tiers: this.data().map((tier, id) => {
      const note = isLooselyOne(tier.is_by_amount) ? this.currency : '';
      return {
        id,
        from: { value: tier.value_from_format, note },
        to: { value: tier.value_to_format, note },
        gives: this.ratesOf(tier).map((value) => ({ value, note: '%' })),
      };
    }),
  }));

  private ratesOf({ list }: OutletDiscountRow): string[] {
    if (this.rates() === 'usual') return list.map((rate) => rate.discount_value_format);
    return list.map((rate) => rate.discount_value_full_pay_format).filter(Boolean);
  }
}
