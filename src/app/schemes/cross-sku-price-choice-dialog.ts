import { ChangeDetectionStrategy, Component, input } from '@angular/core';

import type { CrossSkuChoice } from './engine/cross-sku-choice';
import { SchemeChoiceDialog } from './scheme-choice-dialog';

/** Lets the user choose among sets of products that compete for a common price. */
@Component({
  selector: 'page-modal-choose-price-scheme',
  imports: [SchemeChoiceDialog],
  template: `<app-scheme-choice-dialog kind="price" [data]="data()" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CrossSkuPriceChoiceDialog {
  readonly data = input.required<CrossSkuChoice[]>();
}
