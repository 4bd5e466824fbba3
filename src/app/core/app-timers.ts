import { Injectable } from '@angular/core';

/** The work that goes on whatever screen is in front. */
export type AppTimer = 'trail' | 'badges';

/** Owns the timers that outlive every screen. There is one of each kind: starting it again replaces it. */
@Injectable({ providedIn: 'root' })
export class AppTimers {
  private readonly running = new Map<AppTimer, ReturnType<typeof setInterval>>();

  /** The period is in ms; the work runs for the first time when it is over. */
  start(timer: AppTimer, period: number, work: () => void): void {
    this.stop(timer);
    this.running.set(timer, setInterval(work, period));
  }

  stop(timer: AppTimer): void {
    clearInterval(this.running.get(timer));
    this.running.delete(timer);
  }
}
