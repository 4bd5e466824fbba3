import { inject, Injectable, signal } from '@angular/core';

import { ServerClient, type ServerReply } from '../core/server/server-client';
import { AppState } from '../core/state/app-state';
import { Store } from '../core/store/store';
import { valuesOf, type Keyed } from '../records/keyed';
import type { CreditNote } from '../records/van-stock';

/** The credit notes that wait for the employee's decision: on the server, and as the phone keeps them. */
@Injectable({ providedIn: 'root' })
export class CreditNotes {
  private readonly client = inject(ServerClient);
  private readonly store = inject(Store);
  private readonly changes = signal(0);
  private decisions = 0;

  /** Those on the phone. A view that calls this follows each change, whoever makes it. */
  pending(): CreditNote[] {
    this.changes();
    return valuesOf(AppState.dataInfo?.pending_credit_note);
  }

  isPending({ id }: CreditNote): boolean {
    return this.pending().some((note) => String(note.id) === String(id));
  }

  /** How many wait on the server, for a badge: nothing is stored. */
  async count(): Promise<number> {
    return Number((await this.ask())?.['total_row']) || 0;
  }

  /** Replaces those on the phone by what the server has. False: it has not told, and they stay. */
  async download(): Promise<boolean> {
    const { decisions } = this;
    const set = AppState.dataInfo;
    const reply = await this.ask();
    // An answer from before a decision would bring the note back; one from before a log-out is for nobody.
    if (!reply || !set || set !== AppState.dataInfo || decisions !== this.decisions) return false;
    set.pending_credit_note = (reply['list'] ?? {}) as Keyed<CreditNote>;
    this.store.save('dataInfo', 'pending_credit_note');
    this.changes.update((count) => count + 1);
    return true;
  }

  /** The server has taken the decision on a note. */
  async remove({ id }: CreditNote): Promise<void> {
    this.decisions++;
    await this.store.saveAccepted((change) =>
      change.remove(['dataInfo', 'pending_credit_note', `_${id}`]),
    );
    this.changes.update((count) => count + 1);
  }

  /** Nobody is told when there is no usable answer. */
  private async ask(): Promise<ServerReply | undefined> {
    const operation = { event_post: 'api_getdata_credit_note' };
    const reply = await this.client.ask(operation, { limit: 60_000 }).catch(() => undefined);
    return reply?.success === true ? reply : undefined;
  }
}
