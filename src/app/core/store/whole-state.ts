import { inject, Injectable } from '@angular/core';

import { isInstallationRead, readInstallation } from '../installation';
import { ReadAgain } from '../overlays/read-again';
import { afterPaint } from '../screen/after-paint';
import { isWhole, readRest } from './restore-state';
import { Store } from './store';

/**
 * The app shows its home before the queues, the long lists, the password and the installation's settings are
 * read, so that it is there at once. All that goes on from the home waits here for the rest: every other
 * screen, the side menu, the badges, every request.
 */
@Injectable({ providedIn: 'root' })
export class WholeState {
  private readonly store = inject(Store);
  private readonly readAgain = inject(ReadAgain);
  private reading?: Promise<void>;

  async ready(): Promise<void> {
    // Again when the state was restored only after the reading had begun.
    while (!isWhole() || !isInstallationRead()) {
      this.reading ??= this.read().finally(() => (this.reading = undefined));
      await this.reading;
    }
  }

  private async read(): Promise<void> {
    await afterPaint();
    await this.readAgain.until(() => Promise.all([readRest(this.store), readInstallation()]));
  }
}
