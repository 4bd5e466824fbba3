import { ChangeDetectionStrategy, Component, input } from '@angular/core';

import type { OutletDiscountRow } from './engine/outlet-discount-tiers';
import { OutletDiscountTiersDialog } from './outlet-discount-tiers-dialog';

/** The rates for payment in full of an outlet's invoice discount. */
@Component({
  selector: 'page-modaldiscountschemefullypayment',
  imports: [OutletDiscountTiersDialog],
  template: `
    <app-outlet-discount-tiers-dialog
      rates="full payment"
      [data]="data()"
      [outlet_info]="outlet_info()"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FullPaymentDiscountDialog {
  readonly data = input.required<OutletDiscountRow[]>();
  readonly outlet_info = input.required<object>();
}
