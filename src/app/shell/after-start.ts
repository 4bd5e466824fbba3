import { inject, Injectable } from '@angular/core';

import { Store } from '../core/store/store';
import { UnfinishedWork } from '../core/unfinished-work';
import { AppLife } from '../platform/app-life';
import { BackButton } from './back-button';
import { LocationTrail } from './location-trail';
import { StartupChecks } from './startup-checks';

/** What goes on whatever screen is in front. None of it keeps the first screen waiting. */
@Injectable({ providedIn: 'root' })
export class AfterStart {
  private readonly store = inject(Store);
  private readonly life = inject(AppLife);
  private readonly unfinished = inject(UnfinishedWork);
  private readonly backButton = inject(BackButton);
  private readonly trail = inject(LocationTrail);
  private readonly checks = inject(StartupChecks);

  begin(): void {
    this.backButton.replace();
    let later: ReturnType<typeof setTimeout> | undefined;
    this.life.onPause(() => {
      this.unfinished.keep();
      // What a dialog gives back joins the work only when it has closed.
      later = setTimeout(() => this.unfinished.keep(), 1000);
    });
    this.life.onResume(() => {
      clearTimeout(later);
      this.store.retry();
    });
    this.trail.start();
    void this.checks.run();
  }
}
