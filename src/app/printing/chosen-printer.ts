import { inject, Injectable } from '@angular/core';

import { ReadAgain } from '../core/overlays/read-again';
import { AppState } from '../core/state/app-state';
import { Store } from '../core/store/store';
import { hasMembers } from '../records/keyed';
import type { PrinterConfig } from '../records/printer-config';

/** The receipt printer that was set up on this phone. It outlives a log-out, which empties the data set. */
@Injectable({ providedIn: 'root' })
export class ChosenPrinter {
  private readonly store = inject(Store);
  private readonly readAgain = inject(ReadAgain);

  /** Undefined while none is set up. */
  async read(): Promise<PrinterConfig | undefined> {
    const known = AppState.dataInfo?.config_printer;
    if (hasMembers(known)) return known;
    const stored = (await this.readAgain.until(() => this.store.read('data_config_printer'))) as
      PrinterConfig | undefined;
    if (!hasMembers(stored)) return undefined;
    this.remember(stored);
    return stored;
  }

  /** False: it could not be stored, the one before stays, and the user has been told. */
  async save(config: PrinterConfig): Promise<boolean> {
    const isStored = await this.store.saveWork((change) =>
      change.update('data_config_printer', () => config),
    );
    if (isStored) this.remember(config);
    return isStored;
  }

  private remember(config: PrinterConfig): void {
    if (AppState.dataInfo) AppState.dataInfo.config_printer = config;
  }
}
