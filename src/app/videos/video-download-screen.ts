import { ChangeDetectionStrategy, Component } from '@angular/core';

import { ComingScreen } from '../core/ui/coming-screen';

/** The training videos that can be downloaded. */
@Component({
  selector: 'page-modaldownloadvideos',
  imports: [ComingScreen],
  template: `<app-coming-screen heading="Download videos" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VideoDownloadScreen {}
