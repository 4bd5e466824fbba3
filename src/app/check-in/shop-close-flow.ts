import { inject, Injectable } from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { LocationGate, noFixText } from '../core/location/location-gate';
import { Navigation } from '../core/navigation/navigation';
import { Dialogs } from '../core/overlays/dialogs';
import type { Markup } from '../core/overlays/markup';
import { AppState } from '../core/state/app-state';
import { isTextOne } from '../records/flags';
import { recordedPosition, type ShopCloseParams } from './visit-entry';

export interface ShopClose {
  question: Markup;
  /** The caption of the button that goes on without a position. */
  abuse: string;
  /** What the report gets beside the position. */
  params: Omit<ShopCloseParams, 'lat' | 'long'>;
  /** Runs before the report opens. */
  closeCard?: () => void;
}

/** Leads from a closed shop to its report: the user confirms, and the position is taken if there is one. */
@Injectable({ providedIn: 'root' })
export class ShopCloseFlow {
  private readonly gate = inject(LocationGate);
  private readonly dialogs = inject(Dialogs);
  private readonly language = inject(LanguageService);
  private readonly navigation = inject(Navigation);
  private isRunning = false;

  async begin(shop: ShopClose): Promise<void> {
    if (this.isRunning) return;
    this.isRunning = true;
    try {
      await this.run(shop);
    } finally {
      this.isRunning = false;
    }
  }

  private async run({ question, abuse, params, closeCard }: ShopClose): Promise<void> {
    if (!(await this.gate.pass('short'))) return;
    if (!(await this.dialogs.ask(question))) return;
    const fix = await this.gate.takeFixBehindOverlay().catch(() => null);
    if (fix === undefined) return;
    const isRequired = isTextOne(AppState.dataInfo?.merchant_info?.['is_required_lat_lng']);
    if (!fix && isRequired) {
      const { ok } = this.language.current();
      if (!(await this.dialogs.ask(noFixText(), { yes: abuse, no: ok }))) return;
    }
    closeCard?.();
    const point = fix ? { lat: fix.latitude, lng: fix.longitude } : undefined;
    await this.navigation.push('ShopCloseReportScreen', { ...params, ...recordedPosition(point) });
  }
}
