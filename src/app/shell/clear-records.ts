import { inject, Injectable } from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { Navigation } from '../core/navigation/navigation';
import { Dialogs } from '../core/overlays/dialogs';
import { AppState } from '../core/state/app-state';
import { Store } from '../core/store/store';
import { editsStillToSend } from '../downloads/edited-orders';

/** Empties single collections on the user's wish, as far as nothing in them is still to be sent. */
@Injectable({ providedIn: 'root' })
export class ClearRecords {
  private readonly dialogs = inject(Dialogs);
  private readonly language = inject(LanguageService);
  private readonly store = inject(Store);
  private readonly navigation = inject(Navigation);

  /** The purchase orders that were edited during delivery. */
  async clear_edit_p_o(): Promise<void> {
    const { msg_17, msg_44 } = this.language.current();
    if (!(await this.dialogs.ask(msg_44))) return;
    const isStored = await this.store.saveWork((change) =>
      change.set(['editPO'], editsStillToSend(AppState)),
    );
    if (isStored) await this.dialogs.alert(msg_17);
  }

  /** The daily sales summary. */
  async clear_summary(): Promise<void> {
    const { msg_22, msg_23 } = this.language.current();
    if (AppState.total_saved_tasks > 0) return this.dialogs.alert(msg_22);
    if (!(await this.dialogs.ask(msg_23))) return;
    AppState.summary_list = {};
    this.store.save('summary_list');
    const is_pos = AppState.is_show_menu_report_pos === 1 ? 1 : 0;
    await this.navigation.reopenTop('SalesSummaryScreen', { is_pos });
  }
}
