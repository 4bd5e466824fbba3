import { inject, Injectable } from '@angular/core';

import { ReadAgain } from '../overlays/read-again';
import { afterPaint } from '../screen/after-paint';
import { isWhole, readRest } from './restore-state';
import { Store } from './store';

/**
 * The app shows its home before the queues and the long lists are read, so that it is there at once. All
 * that goes on from the home waits here for the rest: every other screen, the side menu, the badges.
 */
@Injectable({ providedIn: 'root' })
export class WholeState {
  private readonly store = inject(Store);
  private readonly readAgain = inject(ReadAgain);
  private reading?: Promise<void>;

  ready(): Promise<void> {
    if (isWhole()) return Promise.resolve();
    this.reading ??= afterPaint()
      .then(() => this.readAgain.until(() => readRest(this.store)))
      .finally(() => (this.reading = undefined));
    return this.reading;
  }
}
