import { ChangeDetectionStrategy, Component, input } from '@angular/core';

import { ComingScreen } from '../core/ui/coming-screen';
import type { Outlet } from '../records/places';
import type { PosSaleRecord } from '../records/pos-sale';
import type { UnfinishedSale } from './unfinished-sale';

/** The sale from the van. */
@Component({
  selector: 'page-pos',
  imports: [ComingScreen],
  template: `<app-coming-screen heading="POS" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PosTerminalScreen {
  readonly outlet_info = input<Outlet>();
  readonly task_info = input<PosSaleRecord>();
  readonly unfinished = input<UnfinishedSale>();
}
