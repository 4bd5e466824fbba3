import { inject, Injectable } from '@angular/core';

import { AppLife } from '../platform/app-life';
import { Toast } from '../platform/toast';

const pause = 4000;

/**
 * The phone's back button never leaves a screen, closes a dialog or ends the app: work that is being
 * entered would be lost. It only says so.
 */
@Injectable({ providedIn: 'root' })
export class BackButton {
  private readonly life = inject(AppLife);
  private readonly toast = inject(Toast);
  private isShowingToast = false;

  replace(): void {
    this.life.onBackButton(() => void this.press());
  }

  private async press(): Promise<void> {
    if (this.isShowingToast) {
      this.isShowingToast = false;
      return;
    }
    await this.toast.show('the back button is disabled', 1000, 'bottom');
    this.isShowingToast = true;
    setTimeout(() => (this.isShowingToast = false), pause);
  }
}
