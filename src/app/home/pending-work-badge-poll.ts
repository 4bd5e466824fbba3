import { inject, Injectable, signal } from '@angular/core';

import { AppTimers } from '../core/app-timers';
import { AppState, initialAppState } from '../core/state/app-state';
import { WholeState } from '../core/store/whole-state';
import { badgeCounts, type BadgeCounts } from './badge-counts';

/**
 * Counts the saved work every 3 seconds, whatever screen is in front: for the badges of the homes, and for
 * those who refuse to clear anything before all is sent.
 */
@Injectable({ providedIn: 'root' })
export class PendingWorkBadgePoll {
  private readonly timers = inject(AppTimers);
  private readonly state = inject(WholeState);
  private readonly counted = signal(badgeCounts(initialAppState()));
  readonly counts = this.counted.asReadonly();

  /** Counts at once and goes on, in place of the home before. Each home has its own kinds of saved tasks. */
  start(savedTasks: (counts: BadgeCounts) => number): void {
    const count = async () => {
      // After a change of the language the app reads its queues again while this goes on.
      await this.state.ready();
      const counts = badgeCounts(AppState);
      this.counted.set(counts);
      AppState.total_saved_tasks = savedTasks(counts);
    };
    void count().then(() => this.timers.start('badges', 3000, () => void count()));
  }
}
