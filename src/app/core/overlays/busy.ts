import { Injectable } from '@angular/core';

import { loadOverlays } from './load-overlays';

/**
 * The loading overlay. It covers the screen while something runs and always goes down again. A second
 * tap or the Enter key starts nothing while it is up.
 */
@Injectable({ providedIn: 'root' })
export class Busy {
  private running = false;

  /** Runs the work behind the overlay; undefined when other work is running. Show alerts after it. */
  async run<T>(work: () => Promise<T>): Promise<T | undefined> {
    if (this.running) return undefined;
    this.running = true;
    try {
      return await this.behindOverlay(work);
    } finally {
      this.running = false;
    }
  }

  private async behindOverlay<T>(work: () => Promise<T>): Promise<T> {
    const { loadingController } = await loadOverlays();
    const overlay = await loadingController.create({
      spinner: null,
      backdropDismiss: false,
      cssClass: 'loading-overlay',
      animated: false,
    });
    try {
      await overlay.present();
      return await work();
    } finally {
      await overlay.dismiss();
    }
  }
}
