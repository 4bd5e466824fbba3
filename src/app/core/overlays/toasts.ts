import { Injectable } from '@angular/core';
import { IonicSafeString } from '@ionic/angular';

import { loadOverlays } from './load-overlays';
import { Markup, ownMarkup } from './markup';

/** Short notes at the bottom of the screen that go by themselves. */
@Injectable({ providedIn: 'root' })
export class Toasts {
  async show(message: string | Markup, duration = 2000): Promise<void> {
    const { html } = message instanceof Markup ? message : ownMarkup(message);
    const { toastController } = await loadOverlays();
    const toast = await toastController.create({
      message: new IonicSafeString(html),
      duration,
      position: 'bottom',
    });
    await toast.present();
  }
}
