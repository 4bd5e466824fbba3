import { ChangeDetectionStrategy, Component } from '@angular/core';

import { ComingScreen } from '../core/ui/coming-screen';

/** The purchase orders that await approval. */
@Component({
  selector: 'page-ListApprovePO',
  imports: [ComingScreen],
  template: `<app-coming-screen heading="Approve P.O" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PurchaseOrderApprovalScreen {}
