import { inject, Injectable, signal } from '@angular/core';

import { ServerClient, type ServerReply } from '../core/server/server-client';
import { AppState } from '../core/state/app-state';
import { Store } from '../core/store/store';
import { valuesOf, type Collection } from '../records/keyed';
import type { CreditNote } from '../records/van-stock';

/** The credit notes that wait for the employee's decision: on the server, and as the phone keeps them. */
@Injectable({ providedIn: 'root' })
export class CreditNotes {
  private readonly client = inject(ServerClient);
  private readonly store = inject(Store);
  private readonly changes = signal(0);
  /** The keys of those that were decided since the start of the app. */
  private readonly decided: string[] = [];
  private asked = 0;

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

  /** The server has not told yet what still waits. */
  isAsking(): boolean {
    return this.asked > 0;
  }

  /** Replaces those on the phone by what the server has. False: it has not told, and they stay. */
  async download(): Promise<boolean> {
    const { length: before } = this.decided;
    const set = AppState.dataInfo;
    this.asked++;
    const reply = await this.ask().finally(() => this.asked--);
    // An answer from before a log-out is for nobody.
    if (!reply || !set || set !== AppState.dataInfo) return false;
    const list = valuesOf(reply['list'] as Collection<CreditNote> | undefined);
    // It may still hold what was decided meanwhile. A note without an id could never be decided.
    const gone = this.decided.slice(before);
    const pending = list.filter((note) => note.id && !gone.includes(keyOf(note)));
    set.pending_credit_note = Object.fromEntries(pending.map((note) => [keyOf(note), note]));
    this.store.save('dataInfo', 'pending_credit_note');
    this.changes.update((count) => count + 1);
    return true;
  }

  /** The server has taken the decision on a note. */
  async remove(note: CreditNote): Promise<void> {
    this.decided.push(keyOf(note));
    await this.store.saveAccepted((change) =>
      change.remove(['dataInfo', 'pending_credit_note', keyOf(note)]),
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

function keyOf({ id }: CreditNote): string {
  return `_${id}`;
}
