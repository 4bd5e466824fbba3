import { ChangeDetectionStrategy, Component } from '@angular/core';

import { ComingScreen } from '../core/ui/coming-screen';

/** The goods on the van. */
@Component({
  selector: 'page-list-inventory',
  imports: [ComingScreen],
  template: `<app-coming-screen heading="Inventory" menu="menuTormixCreditNoteList" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VanStockScreen {}
