import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';

import { LoadingBox } from '../core/ui/loading-box';
import { UnfinishedWork } from '../core/unfinished-work';
import { StartUp } from './start-up';

/** Is shown while the stored state is read, at the start and after a change of language. */
@Component({
  selector: 'page-splash-screen',
  imports: [LoadingBox],
  templateUrl: './startup-screen.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StartupScreen implements OnInit {
  private readonly unfinished = inject(UnfinishedWork);
  private readonly startUp = inject(StartUp);

  ngOnInit(): void {
    void this.startUp.firstScreen().then((screen) => this.unfinished.openOver(screen));
  }
}
