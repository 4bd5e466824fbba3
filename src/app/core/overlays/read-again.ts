import { inject, Injectable } from '@angular/core';

import { LanguageService } from '../labels/language-service';
import { Dialogs } from './dialogs';

/**
 * Reads from the store until it succeeds. A failed read is never taken for "nothing stored": going on
 * without the saved work would overwrite it with the next save.
 */
@Injectable({ providedIn: 'root' })
export class ReadAgain {
  private readonly dialogs = inject(Dialogs);
  private readonly language = inject(LanguageService);

  async until<T>(read: () => Promise<T>): Promise<T> {
    for (;;) {
      try {
        return await read();
      } catch {
        await this.dialogs.alert('Unable to read, please check your storage.', {
          button: this.language.current().retry,
        });
      }
    }
  }
}
