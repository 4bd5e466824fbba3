import { ChangeDetectionStrategy, Component } from '@angular/core';

import { ComingMenuScreen } from '../shell/coming-menu-screen';

/** Plays the training videos that are on the phone. */
@Component({
  selector: 'page-play-videos',
  imports: [ComingMenuScreen],
  template: `<app-coming-menu-screen heading="Videos" menu="menuPlayVideos" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TrainingVideoPlayerScreen {}
