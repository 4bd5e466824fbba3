import { ChangeDetectionStrategy, Component, input } from '@angular/core';

import { ComingScreen } from '../../core/ui/coming-screen';
import type { Empty } from '../../records/keyed';
import type { StockCheckLine } from '../../records/visit';

/** How much of a product stands on the shelf. */
@Component({
  selector: 'page-modal-on-shelf-available',
  imports: [ComingScreen],
  template: `<app-coming-screen heading="On Shelf" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShelfAvailabilityDialog {
  readonly data = input.required<StockCheckLine | Empty>();
}
