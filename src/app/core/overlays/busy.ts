import { Injectable } from '@angular/core';

import { oneAtATime } from '../one-at-a-time';
import { loadOverlays } from './load-overlays';

/** Shows how much of the work is done, from 0 to 1. Until it is called, the overlay's bar only moves. */
export type ShowProgress = (part: number) => void;

/**
 * The loading overlay. It covers the screen while something runs and always goes down again. A second
 * tap or the Enter key starts nothing while it is up.
 */
@Injectable({ providedIn: 'root' })
export class Busy {
  private readonly once = oneAtATime();

  /** Runs the work behind the overlay; undefined when other work is running. Show alerts after it. */
  run<T>(work: (show: ShowProgress) => Promise<T>): Promise<T | undefined> {
    return this.once(() => this.behindOverlay(work));
  }

  private async behindOverlay<T>(work: (show: ShowProgress) => Promise<T>): Promise<T> {
    // The overlay is shown a moment later: taps must not reach the screen meanwhile.
    const { classList } = document.body;
    classList.add('busy');
    try {
      const { loadingController } = await loadOverlays();
      const overlay = await loadingController.create({
        spinner: null,
        backdropDismiss: false,
        cssClass: 'loading-overlay',
        animated: false,
      });
      try {
        await overlay.present();
        return await work((part) => {
          overlay.classList.add('measured');
          overlay.style.setProperty('--done', `${part * 100}%`);
        });
      } finally {
        await overlay.dismiss();
      }
    } finally {
      classList.remove('busy');
    }
  }
}
