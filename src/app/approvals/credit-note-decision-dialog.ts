/*
 * Lets the user accept or reject one credit note and tells the server. Both buttons lead to
 * `decide`, which asks, sends, and on success settles the note locally before it fills the success
 * message. Closing then hands the decision back to whoever opened the dialog. A refusal instead
 * fetches the notes again, because the shown one may be out of date. `AppState` carries the sign
 * that the van's stock may have changed.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { Navigation } from '../core/navigation/navigation';
import { oneAtATime } from '../core/one-at-a-time';
import { Dialogs } from '../core/overlays/dialogs';
import { viewOf } from '../core/screen/view-of';
import { ServerCalls, withStatus } from '../core/server/server-calls';
import type { ServerReply } from '../core/server/server-client';
import { AppState } from '../core/state/app-state';
import { DateBlock } from '../core/ui/date-block';
import { FooterButton } from '../core/ui/footer-button';
import { ReturnButton } from '../core/ui/return-button';
import { ScreenFrame } from '../core/ui/screen-frame';
import { SuccessPanel, type SuccessMessage } from '../core/ui/success-panel';
import { CreditNotes } from '../downloads/credit-notes';
import type { CreditNote } from '../records/van-stock';
import { RecordSectionBox } from '../sales/record-section-box';
import { creditNoteDate } from './credit-note-date';
import { creditNoteSections } from './goods-sections';

/**
 * The wording in which accepting and rejecting differ; the rest of the way is the same for both.
 */
interface DecisionTexts {
  question: string;
  refusalTitle: string;
  failure: string;
  title: string;
}

/** A credit note with its goods, to be accepted into the van's stock or rejected. */
@Component({
  selector: 'page-accept-credit-note',
  imports: [DateBlock, FooterButton, RecordSectionBox, ReturnButton, ScreenFrame, SuccessPanel],
  templateUrl: './credit-note-decision-dialog.html',
  styles: `
    app-date-block {
      margin: var(--app-gap-m) var(--app-gap-s) 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CreditNoteDecisionDialog {
  readonly data = input.required<CreditNote>();

  private readonly navigation = inject(Navigation);
  private readonly dialogs = inject(Dialogs);
  private readonly calls = inject(ServerCalls);
  private readonly notes = inject(CreditNotes);
  private readonly once = oneAtATime();

  /**
   * Read once when the dialog is created, and used for its texts from then on.
   */
  protected readonly value_label = inject(LanguageService).current();
  protected readonly heading = [this.value_label.credit_note, this.value_label.detail];
  protected readonly date = computed(() => creditNoteDate(this.data()));
  /**
   * This reads `AppState`, whose changes a plain `computed` would miss. The date above depends on
   * the input alone, so `computed` is enough there.
   */
  protected readonly sections = viewOf(() =>
    creditNoteSections(this.data(), AppState.dataInfo ?? {}, this.value_label),
  );
  /** Once it is decided elsewhere, only the way back is left. */
  protected readonly isPending = viewOf(() => this.notes.isPending(this.data()));
  /**
   * Filled only after the server has accepted a decision, and emptied again on closing.
   */
  protected readonly success = signal<SuccessMessage | undefined>(undefined);
  /**
   * 1 stands for accepted and 2 for rejected. `settle` sets it before the success message appears,
   * so the starting value is not what a decided note reports.
   */
  private is_complete: 1 | 2 = 1;

  protected click_accept_credit_note(): Promise<void> {
    const { msg_41, msg_39, accept, unable_to_accept } = this.value_label;
    return this.decide(1, 'api_postdata_accept_credit_note', {
      question: msg_41,
      refusalTitle: unable_to_accept,
      failure: msg_39,
      title: accept,
    });
  }

  protected click_reject_credit_note(): Promise<void> {
    const { msg_42, msg_40, reject, unable_to_reject } = this.value_label;
    return this.decide(2, 'api_postdata_reject_credit_note', {
      question: msg_42,
      refusalTitle: unable_to_reject,
      failure: msg_40,
      title: reject,
    });
  }

  /**
   * Takes the message away first, then closes with the decision as the dialog's result.
   */
  protected close_modal_mc(): Promise<void> {
    this.success.set(undefined);
    return this.navigation.close('CreditNoteDecisionDialog', { is_complete: this.is_complete });
  }

  /** Two buttons tapped in haste would ask two questions, and send two decisions. */
  private async decide(
    is_complete: 1 | 2,
    event_post: string,
    texts: DecisionTexts,
  ): Promise<void> {
    await this.once(async () => {
      // A "no" ends it here: nothing is sent and the note stays as it was.
      if (!(await this.dialogs.ask(texts.question))) return;
      const reply = await this.calls.send({
        operation: { event_post, fields: { inventory_id: this.data().id } },
        // Only a real `true` counts. A reply with 1 or "true" is handled as a refusal.
        accepts: ({ success }) => success === true,
        // The note is settled as part of the sending, so the local list is dealt with before the
        // success message is set.
        whenAccepted: () => this.settle(is_complete),
        refusal: (refused) => {
          // It waits no more if the office has decided, or if the answer to an earlier try was lost.
          void this.askAgain();
          return reasonOf(refused);
        },
        refusalTitle: texts.refusalTitle,
        failure: withStatus(texts.failure),
      });
      // Without a reply there is nothing to confirm, and the dialog stays open for another try.
      if (!reply) return;
      const { successfully: message, ok: button } = this.value_label;
      this.success.set({ title: texts.title, message, button });
    });
  }

  private async settle(is_complete: 1 | 2): Promise<void> {
    this.is_complete = is_complete;
    // Accepted goods go into the van's stock, a rejected note leaves it alone. Hence only 1 sets
    // the sign.
    if (is_complete === 1) AppState.is_accept_credit_note = 1;
    await this.notes.remove(this.data());
  }

  /** One that was decided elsewhere may have changed the stock. */
  private async askAgain(): Promise<void> {
    // A failed download says nothing about the note, so it must have succeeded before `isPending`
    // is asked. The sign is set however the note was decided, as the missing entry does not tell
    // accepted from rejected.
    if ((await this.notes.download()) && !this.isPending()) AppState.is_accept_credit_note = 1;
  }
}

/**
 * The inner message wins over the outer one: `{ error_message: { message: 'Closed' }, message:
 * 'No' }` gives "Closed". If `error_message` is missing, null or plain text, the result is "No",
 * and without either it is empty.
 */
function reasonOf({ error_message, message = '' }: ServerReply): string {
  return (error_message as { message?: string } | undefined)?.message ?? message;
}
