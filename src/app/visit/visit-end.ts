/*
 * Gathers the visit's entry, terms, consumer and sections into one record, and uses it in two
 * ways: for the review that saves the visit, and for the snapshot from which the visit goes on
 * after a restart. `begin` registers that snapshot, so it has to run before work is worth keeping.
 * What the review gives back decides whether the screen is left or stays for another sale.
 * Proceeding, discarding and a reopened review all pass through the same `once`.
 */
import { inject, Injectable } from '@angular/core';

import { CheckInIds } from '../check-in/check-in-ids';
import { LanguageService } from '../core/labels/language-service';
import { Navigation } from '../core/navigation/navigation';
import type { Screens } from '../core/navigation/screens';
import { oneAtATime } from '../core/one-at-a-time';
import { Dialogs } from '../core/overlays/dialogs';
import { AppState } from '../core/state/app-state';
import { login } from '../core/state/login';
import { UnfinishedWork } from '../core/unfinished-work';
import type { VisitRecord } from '../records/visit';
import { correctedRecord, visitRecord, type FinishedVisit } from '../records/visit-record';
import { OutletVisit } from './outlet-visit';
import { withOpenAudit } from './posm/material-checks';
import { VisitTradeTerms } from './visit-trade-terms';
import { VisitConsumer } from './visit-consumer';
import { VisitInProgress } from './visit-in-progress';

type Review = Screens['VisitReviewDialog']['params'];

/** How a visit ends: by the review, which saves it, or by being discarded. The end of the app does not end it. */
@Injectable()
export class VisitEnd {
  private readonly visit = inject(OutletVisit);
  private readonly terms = inject(VisitTradeTerms);
  private readonly consumer = inject(VisitConsumer);
  private readonly inProgress = inject(VisitInProgress);
  private readonly checkIns = inject(CheckInIds);
  private readonly unfinished = inject(UnfinishedWork);
  private readonly navigation = inject(Navigation);
  private readonly dialogs = inject(Dialogs);
  private readonly value_label = inject(LanguageService).current();
  private readonly once = oneAtATime();

  /** From now on the visit outlives the app. A review that was open then opens again. */
  begin(review?: Review): void {
    // A function is registered, not a record: one built here would lack all the work that follows.
    this.unfinished.begin('VisitScreen', () => this.soFar());
    if (!review) return;
    // Set before the review opens, so that a snapshot taken meanwhile still contains it.
    this.inProgress.reviewSoFar = () => review;
    void this.once(() => this.review(review));
  }

  async ClickProceedCheckIn(): Promise<void> {
    await this.once(async () => {
      if (this.consumer.isMissing()) {
        // This also makes the consumer dialog available to merchants who otherwise offer it only
        // with an order line, so the user can supply what the alert asks for.
        this.consumer.isMissed.set(true);
        return this.dialogs.alert(this.value_label.msg_26);
      }
      const task = this.record();
      if (task) await this.review({ id: task.id_outlet, task });
    });
  }

  async ClickDiscard(): Promise<void> {
    await this.once(async () => {
      if (!(await this.dialogs.ask(this.value_label.msg_28))) return;
      // Not awaited, because `discard` empties the visit before its first wait. Only the removal
      // of files goes on after the screen has closed.
      void this.inProgress.discard();
      await this.navigation.pop();
    });
  }

  /** None when a saved visit is no longer there to be corrected. */
  private record(): VisitRecord | undefined {
    const { entry, outlet, dateTime_start, mode } = this.visit;
    const visit: FinishedVisit = {
      entry,
      outlet: outlet.record,
      kind: outlet.kind,
      dateTime_start,
      mode: mode(),
      id_select_domestic_trade: this.terms.id_select_domestic_trade(),
      id_select_credit_term_group: this.terms.id_select_credit_term_group(),
      id_select_credit_term: this.terms.id_select_credit_term(),
      idTxtPostDateBack: this.terms.idTxtPostDateBack(),
      consumer_info: this.consumer.consumer_info(),
      sections: this.inProgress.sections,
    };
    const user = { login: login()!, account: AppState.dataInfo?.merchant_info?.account ?? '' };
    // An id here means a correction. When its saved visit is gone the result is undefined, not a
    // new record, which would turn the correction into a second visit.
    if (!AppState.last_id_checkedTask) return visitRecord(visit, user);
    const { saved } = this.inProgress;
    return saved && correctedRecord(saved, visit, user);
  }

  /**
   * Rebuilds the parameters with which the screen was opened and adds the work so far. An open
   * audit is spread over the record and so wins over fields of the same name. `taskCheckID` is
   * undefined in a new visit, by which `reopen` knows that none was saved.
   */
  private soFar(): Screens['VisitScreen']['params'] | undefined {
    const { entry, outlet } = this.visit;
    const record = this.record();
    if (!record) return undefined;
    return {
      ...entry,
      unfinished: {
        record: { ...record, ...withOpenAudit(), taskCheckID: this.inProgress.saved?.taskCheckID },
        outlet,
        check_in_id: this.checkIns.idFor(entry),
        review: this.inProgress.reviewSoFar?.(),
      },
    };
  }

  private async review(review: Review): Promise<void> {
    const { task } = review;
    const saved = await this.navigation.modal('VisitReviewDialog', review);
    // Cleared however the review closed; otherwise the next snapshot would open it again after a
    // restart.
    this.inProgress.reviewSoFar = undefined;
    if (!saved) return;
    // Its work is no longer that of this screen.
    this.visit.sections.refresh();
    // A result with `update` 2 and an edited purchase order skip the code and the question, and go
    // straight to leaving the screen.
    if (saved.update !== 2 && task.is_edit_po !== 1) {
      await this.navigation.modal('VisitCompletedDialog', { task: saved.task });
      // True means that another consumer buys here, so the screen stays open.
      if (await this.sellsOn(task)) return;
    }
    await this.navigation.pop();
  }

  /** After a sale to a consumer, the next one may come at the same outlet. */
  private async sellsOn({ task_id }: VisitRecord): Promise<boolean> {
    if (!this.consumer.is_has_ba || task_id) return false;
    const isNextOutlet = await this.dialogs.ask(this.value_label.msg_27);
    // Consumer and work are reset whatever the answer was, since the review has already saved
    // them.
    this.consumer.forget();
    this.visit.beginNext();
    // Whoever goes on elsewhere leaves nothing unfinished here.
    if (!isNextOutlet) this.begin();
    return !isNextOutlet;
  }
}
