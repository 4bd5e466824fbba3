import { DestroyRef, inject, Injectable, signal } from '@angular/core';

import type { Fields } from '../core/server/request';
import { ServerCalls } from '../core/server/server-calls';
import { isAccepted, ServerClient, type ServerReply } from '../core/server/server-client';
import { AppState } from '../core/state/app-state';
import { WholeState } from '../core/store/whole-state';

/**
 * Counts the work that waits on the server for the user. Nobody is told when a count cannot be had, and
 * none is asked for after a log-out.
 */
@Injectable()
export class ServerBadges {
  private readonly client = inject(ServerClient);
  private readonly calls = inject(ServerCalls);
  private readonly state = inject(WholeState);
  private creditNoteCheck?: ReturnType<typeof setTimeout>;

  readonly number_notifi_approve_po = signal(0);
  readonly number_notifi_pending_credit_note = signal(0);

  constructor() {
    inject(DestroyRef).onDestroy(() => clearTimeout(this.creditNoteCheck));
  }

  async load_check_approve_po(): Promise<void> {
    const version = AppState.version_app_number;
    const reply = await this.ask('api_getdata_load_check_list_po', { version });
    if (reply && isAccepted(reply)) this.number_notifi_approve_po.set(rowsOf(reply));
  }

  /** Counts the credit notes to accept 3 seconds later: on the phone, or on the server when it has none. */
  load_check_credit_note_pending(): void {
    clearTimeout(this.creditNoteCheck);
    this.creditNoteCheck = setTimeout(() => void this.countCreditNotes(), 3000);
  }

  private async countCreditNotes(): Promise<void> {
    await this.state.ready();
    if (AppState.emp_permission.inventory !== 1) return;
    const kept = Object.keys(AppState.dataInfo?.pending_credit_note ?? {}).length;
    const count = kept || (await this.download_credit_note_pending());
    this.number_notifi_pending_credit_note.set(count);
  }

  private async download_credit_note_pending(): Promise<number> {
    if (!(await this.calls.isConnected())) return 0;
    const reply = await this.ask('api_getdata_credit_note');
    return reply?.success === true ? rowsOf(reply) : 0;
  }

  private ask(event_post: string, fields?: Fields): Promise<ServerReply | undefined> {
    return this.client.ask({ event_post, fields }, { limit: 60_000 }).catch(() => undefined);
  }
}

function rowsOf(reply: ServerReply): number {
  return Number(reply['total_row']) || 0;
}
