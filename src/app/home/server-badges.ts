import { DestroyRef, inject, Injectable, signal } from '@angular/core';

import { ServerCalls } from '../core/server/server-calls';
import { isAccepted, ServerClient } from '../core/server/server-client';
import { AppState } from '../core/state/app-state';
import { WholeState } from '../core/store/whole-state';
import { CreditNotes } from '../downloads/credit-notes';

/**
 * Counts the work that waits on the server for the user. Nobody is told when a count cannot be had, and
 * none is asked for after a log-out.
 */
@Injectable()
export class ServerBadges {
  private readonly client = inject(ServerClient);
  private readonly calls = inject(ServerCalls);
  private readonly state = inject(WholeState);
  private readonly notes = inject(CreditNotes);
  private creditNoteCheck?: ReturnType<typeof setTimeout>;

  readonly number_notifi_approve_po = signal(0);
  readonly number_notifi_pending_credit_note = signal(0);

  constructor() {
    inject(DestroyRef).onDestroy(() => clearTimeout(this.creditNoteCheck));
  }

  async load_check_approve_po(): Promise<void> {
    const fields = { version: AppState.version_app_number };
    const operation = { event_post: 'api_getdata_load_check_list_po', fields };
    const reply = await this.client.ask(operation, { limit: 60_000 }).catch(() => undefined);
    if (!reply || !isAccepted(reply)) return;
    this.number_notifi_approve_po.set(Number(reply['total_row']) || 0);
  }

  /** Counts the credit notes to accept 3 seconds later: on the phone, or on the server when it has none. */
  load_check_credit_note_pending(): void {
    clearTimeout(this.creditNoteCheck);
    // Some of those on the phone may have been decided since they were counted.
    this.number_notifi_pending_credit_note.update(
      (count) => count && (this.notes.pending().length || count),
    );
    this.creditNoteCheck = setTimeout(() => void this.countCreditNotes(), 3000);
  }

  private async countCreditNotes(): Promise<void> {
    await this.state.ready();
    if (AppState.emp_permission.inventory !== 1) return;
    const count = this.notes.pending().length || (await this.download_credit_note_pending());
    this.number_notifi_pending_credit_note.set(count);
  }

  private async download_credit_note_pending(): Promise<number> {
    return (await this.calls.isConnected()) ? this.notes.count() : 0;
  }
}
