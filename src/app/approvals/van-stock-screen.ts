import { ChangeDetectionStrategy, Component } from '@angular/core';

import { ComingMenuScreen } from '../shell/coming-menu-screen';

/** The goods on the van. */
@Component({
  selector: 'page-list-inventory',
  imports: [ComingMenuScreen],
  template: `<app-coming-menu-screen heading="Inventory" menu="menuTormixCreditNoteList" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VanStockScreen {}
