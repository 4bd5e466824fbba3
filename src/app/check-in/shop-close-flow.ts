import { inject, Injectable } from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { LocationGate, noFixText } from '../core/location/location-gate';
import { Navigation } from '../core/navigation/navigation';
import { oneAtATime } from '../core/one-at-a-time';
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
  private readonly once = oneAtATime();

  async begin(shop: ShopClose): Promise<void> {
    await this.once(() => this.run(shop));
  }

  private async run({ question, abuse, params, closeCard }: ShopClose): Promise<void> {
    if (!(await this.gate.pass('short'))) return;
    if (!(await this.dialogs.ask(question))) return;
    const point = await this.gate.findPoint();
    if (point === undefined) return;
    const isRequired = isTextOne(AppState.dataInfo?.merchant_info?.is_required_lat_lng);
    if (!point && isRequired) {
      const { ok } = this.language.current();
      if (!(await this.dialogs.ask(noFixText(), { yes: abuse, no: ok }))) return;
    }
    closeCard?.();
    await this.navigation.push('ShopCloseReportScreen', { ...params, ...recordedPosition(point) });
  }
}
