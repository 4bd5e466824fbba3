/*
 * Shows pending credit notes straight from the shared CreditNotes store and fills that store from
 * the server when it is empty. Opening the page, tapping retry and returning from a decided note
 * all run the same load method. That method sets hasFailed and hasAnswer, and the template picks
 * between the retry box and the empty message from them. The rows are derived from the store, so
 * no list is copied here.
 */
import { ChangeDetectionStrategy, Component, inject, signal, type OnInit } from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { twoLines } from '../core/labels/titles';
import { Navigation } from '../core/navigation/navigation';
import { Busy } from '../core/overlays/busy';
import { viewOf } from '../core/screen/view-of';
import { ServerCalls } from '../core/server/server-calls';
import { DatedRow } from '../core/ui/dated-row';
import { EmptyState } from '../core/ui/empty-state';
import { EndlessList } from '../core/ui/endless-list';
import { ListRow } from '../core/ui/list-row';
import { MainButton } from '../core/ui/main-button';
import { ReturnButton } from '../core/ui/return-button';
import { ScreenFrame } from '../core/ui/screen-frame';
import { CreditNotes } from '../downloads/credit-notes';
import type { CreditNote } from '../records/van-stock';
import { creditNoteDate } from './credit-note-date';

/** The credit notes that wait for the employee's decision. The server is asked only when the phone has none. */
@Component({
  selector: 'page-list-pending-credit-note',
  imports: [DatedRow, EmptyState, EndlessList, ListRow, MainButton, ReturnButton, ScreenFrame],
  template: `
    <app-screen-frame [heading]="heading" [goToTop]="true">
      <app-endless-list>
        <button
          *appRow="let row of rows(); key: 'id'"
          app-dated-row
          [date]="row.date"
          (click)="click_row(row.note)"
        >
          <span class="what">
            <b>{{ row.note.code }}</b>
            <small>{{ row.note.status_name }}</small>
          </span>
        </button>
      </app-endless-list>
      @if (hasFailed()) {
        <app-empty-state picture="credit">
          {{ value_label.please_try_again }}
          <button app-main-button type="button" (click)="load_pending_credit_note()">
            {{ value_label.retry }}
          </button>
        </app-empty-state>
      } @else if (isEmpty()) {
        <app-empty-state picture="credit">{{ value_label.pending }}: 0</app-empty-state>
      }
      <app-return-button [main]="isEmpty()" />
    </app-screen-frame>
  `,
  styles: `
    .what {
      min-width: 0;
      overflow-wrap: anywhere;
    }

    b,
    small {
      display: block;
    }

    b {
      font-weight: 600;
    }

    small {
      color: var(--app-ink-soft);
      font-size: var(--app-text-xs);
      text-transform: uppercase;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PendingCreditNotesDialog implements OnInit {
  private readonly navigation = inject(Navigation);
  private readonly calls = inject(ServerCalls);
  private readonly busy = inject(Busy);
  private readonly notes = inject(CreditNotes);

  protected readonly value_label = inject(LanguageService).current();
  protected readonly heading = twoLines(this.value_label, 'pending', 'list');
  /**
   * Each row keeps the note itself beside its id and date, because a tap hands the whole note to
   * the decision dialog.
   */
  protected readonly rows = viewOf(() =>
    this.notes.pending().map((note) => ({ id: note.id, note, date: creditNoteDate(note) })),
  );
  protected readonly hasFailed = signal(false);
  /**
   * Stays false until a load has ended without failure, so "pending: 0" is not shown while the
   * first request is still running.
   */
  private readonly hasAnswer = signal(false);

  ngOnInit(): void {
    void this.load_pending_credit_note();
  }

  /**
   * After a failed load this is false even with no rows: the retry box appears instead, and the
   * return button is not made the main one.
   */
  protected isEmpty(): boolean {
    return this.hasAnswer() && !this.rows().length;
  }

  protected async load_pending_credit_note(): Promise<void> {
    if (!this.notes.pending().length) {
      // When mayAsk answers false, the download is never started and the result counts as a
      // failure, which leaves the user with the retry button.
      const isThere =
        (await this.calls.mayAsk()) && (await this.busy.run(() => this.notes.download()));
      this.hasFailed.set(!isThere);
    }
    // Must follow the update of hasFailed, since it is computed from it.
    this.hasAnswer.set(!this.hasFailed());
  }

  protected async click_row(data: CreditNote): Promise<void> {
    const isDecided = await this.navigation.modal('CreditNoteDecisionDialog', { data });
    // While other notes are still pending, this reload stays on the phone; once the store has run
    // empty, it asks the server again. A dialog closed without a decision changes nothing.
    if (isDecided) await this.load_pending_credit_note();
  }
}
