import { ChangeDetectionStrategy, Component } from '@angular/core';

import { ComingScreen } from '../../core/ui/coming-screen';

/** The edited outlets that wait to be sent. */
@Component({
  selector: 'page-upload-outlet-updated',
  imports: [ComingScreen],
  template: `<app-coming-screen heading="Updated outlets" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UpdatedOutletsUploadScreen {}
