import { inject, Injectable } from '@angular/core';

import { LocationSettings } from '../../platform/location-settings';
import { refusedForGood } from '../../platform/permission';
import type { Failure } from '../failure';
import { Dialogs } from './dialogs';

const needs = {
  camera: { title: 'Camera permission', text: 'The app needs the camera' },
  microphone: { title: 'Microphone permission', text: 'The app needs the microphone' },
};

/** Leads to the app's page in the settings for what the user has refused for good: the phone does not ask again. */
@Injectable({ providedIn: 'root' })
export class RefusedPermission {
  private readonly dialogs = inject(Dialogs);
  private readonly settings = inject(LocationSettings);

  /** False when something else has failed: then nothing was told. */
  async tell(permission: keyof typeof needs, { name }: Failure): Promise<boolean> {
    if (name !== refusedForGood) return false;
    const { title, text } = needs[permission];
    const message = `${text}: please allow it under "Permissions".`;
    await this.dialogs.alert(message, { title, button: 'GO TO SETTINGS' });
    // The user finds the page without help.
    await this.settings.switchToSettings().catch(() => undefined);
    return true;
  }
}
