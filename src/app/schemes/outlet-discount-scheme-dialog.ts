import { ChangeDetectionStrategy, Component, input } from '@angular/core';

import type { OutletDiscountRow } from './engine/outlet-discount-tiers';
import { OutletDiscountTiersDialog } from './outlet-discount-tiers-dialog';

/** The usual rates of an outlet's invoice discount. */
@Component({
  selector: 'page-modaldiscountscheme',
  imports: [OutletDiscountTiersDialog],
  template: `
    <app-outlet-discount-tiers-dialog rates="usual" [data]="data()" [outlet_info]="outlet_info()" />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OutletDiscountSchemeDialog {
  readonly data = input.required<OutletDiscountRow[]>();
  readonly outlet_info = input.required<object>();
}
