import { ChangeDetectionStrategy, Component, input } from '@angular/core';

import type { CrossSkuChoice } from './engine/cross-sku-choice';
import { SchemeChoiceDialog } from './scheme-choice-dialog';

/** Lets the user choose among sets of products that compete for a discount. */
@Component({
  selector: 'page-modal-choose-discount-scheme',
  imports: [SchemeChoiceDialog],
  template: `<app-scheme-choice-dialog kind="discount" [data]="data()" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CrossSkuDiscountChoiceDialog {
  readonly data = input.required<CrossSkuChoice[]>();
}
