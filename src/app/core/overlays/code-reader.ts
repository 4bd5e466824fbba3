import { inject, Injectable } from '@angular/core';

import { Scanner } from '../../platform/scanner';
import { failureOf } from '../failure';
import { LanguageService } from '../labels/language-service';
import { AppState } from '../state/app-state';
import { Dialogs } from './dialogs';
import { markup, type Markup } from './markup';
import { RefusedPermission } from './refused-permission';

/** Reads barcodes and QR codes with the phone's scanner. */
@Injectable({ providedIn: 'root' })
export class CodeReader {
  private readonly scanner = inject(Scanner);
  private readonly dialogs = inject(Dialogs);
  private readonly refused = inject(RefusedPermission);
  private readonly language = inject(LanguageService);

  /** The text of a code, empty when the user has gone back; undefined when the user was told why there is none. */
  async read(
    alertText: (unable_to_scan: string, reason: string) => Markup = (text, reason) =>
      markup`${text}<br/>${reason}`,
    prompt = AppState.optionScanBarcode.prompt,
  ): Promise<string | undefined> {
    try {
      return (await this.scanner.scan({ ...AppState.optionScanBarcode, prompt })).text;
    } catch (error) {
      const failure = failureOf(error);
      if (await this.refused.tell('camera', failure)) return undefined;
      const { message, name } = failure;
      const { unable_to_scan } = this.language.current();
      await this.dialogs.alert(alertText(unable_to_scan, message || name));
      return undefined;
    }
  }
}
