import { ChangeDetectionStrategy, Component } from '@angular/core';

import { ComingScreen } from '../core/ui/coming-screen';

/** Plays the training videos that are on the phone. */
@Component({
  selector: 'page-play-videos',
  imports: [ComingScreen],
  template: `<app-coming-screen heading="Videos" menu="menuPlayVideos" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TrainingVideoPlayerScreen {}
