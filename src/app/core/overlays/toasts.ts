import { inject, Injectable } from '@angular/core';
import { IonicSafeString, ToastController } from '@ionic/angular';

import { Markup, ownMarkup } from './markup';

/** Short notes at the bottom of the screen that go by themselves. */
@Injectable({ providedIn: 'root' })
export class Toasts {
  private readonly toasts = inject(ToastController);

  async show(message: string | Markup, duration = 2000): Promise<void> {
    const { html } = message instanceof Markup ? message : ownMarkup(message);
    const toast = await this.toasts.create({
      message: new IonicSafeString(html),
      duration,
      position: 'bottom',
    });
    await toast.present();
  }
}
