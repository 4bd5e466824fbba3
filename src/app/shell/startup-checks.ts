import { inject, Injectable } from '@angular/core';

import { readInstallation } from '../core/installation';
import { LocationGate } from '../core/location/location-gate';
import { Dialogs } from '../core/overlays/dialogs';
import { markup } from '../core/overlays/markup';
import type { LocationServiceStatus } from '../core/state/app-state';
import { VersionCheck } from './version-check';

/** What the app looks into once after each start, while the first screen is already there. */
@Injectable({ providedIn: 'root' })
export class StartupChecks {
  private readonly gate = inject(LocationGate);
  private readonly dialogs = inject(Dialogs);
  private readonly version = inject(VersionCheck);

  async run(): Promise<void> {
    void this.tellLocationSettings();
    try {
      await readInstallation();
    } catch {
      // The first screen says so, and tries again.
      return;
    }
    await this.version.checkAppNewVersion();
  }

  /** A phone that takes longer to answer does not keep the user from starting to work. */
  private async tellLocationSettings(): Promise<void> {
    const tooLate = new Promise<LocationServiceStatus>((resolve) => setTimeout(resolve, 100, {}));
    const check = this.gate.checkSettingLocationServiceRequired();
    const status = await Promise.race([check, tooLate]);
    if (status.error === 1) await this.gate.messageSettingLocationServiceRequired(status, 1);
    if (status.error === 2) await this.dialogs.alert(markup`${status.message}`);
  }
}
