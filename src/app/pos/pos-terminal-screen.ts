import { ChangeDetectionStrategy, Component } from '@angular/core';

import { ComingScreen } from '../core/ui/coming-screen';

/** The sale from the van. */
@Component({
  selector: 'page-pos',
  imports: [ComingScreen],
  template: `<app-coming-screen heading="POS" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PosTerminalScreen {}
