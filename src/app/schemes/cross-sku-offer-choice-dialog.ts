import { ChangeDetectionStrategy, Component, input } from '@angular/core';

import type { CrossSkuChoice } from './engine/cross-sku-choice';
import { SchemeChoiceDialog } from './scheme-choice-dialog';

/** Lets the user choose among sets of products that compete for free goods. */
@Component({
  selector: 'page-modal-choose-offer-scheme',
  imports: [SchemeChoiceDialog],
  template: `<app-scheme-choice-dialog kind="offer" [data]="data()" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CrossSkuOfferChoiceDialog {
  readonly data = input.required<CrossSkuChoice[]>();
}
