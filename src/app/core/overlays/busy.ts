import { inject, Injectable } from '@angular/core';
import { LoadingController } from '@ionic/angular';

/**
 * The loading overlay. It covers the screen while something runs and always goes down again. A second
 * tap or the Enter key starts nothing while it is up.
 */
@Injectable({ providedIn: 'root' })
export class Busy {
  private readonly overlays = inject(LoadingController);
  private running = false;

  /** Runs the work behind the overlay; undefined when other work is running. Show alerts after it. */
  async run<T>(work: () => Promise<T>): Promise<T | undefined> {
    if (this.running) return undefined;
    this.running = true;
    const overlay = await this.overlays.create({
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
      this.running = false;
    }
  }
}
