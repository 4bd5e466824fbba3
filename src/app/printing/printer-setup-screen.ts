import { ChangeDetectionStrategy, Component } from '@angular/core';

import { ComingScreen } from '../core/ui/coming-screen';

/** Chooses the phone's receipt printer. */
@Component({
  selector: 'page-config-printer',
  imports: [ComingScreen],
  template: `<app-coming-screen heading="Printer" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PrinterSetupScreen {}
