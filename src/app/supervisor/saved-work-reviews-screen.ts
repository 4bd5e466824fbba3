/*
 * Lists the records in AppState.checkedTaskWorkReview and lets the user send or delete each one.
 * The list component hands a chosen action and its row to act, which runs the method of that name.
 * Upload picks one of two request descriptions by the kind of record, and the queue sends it with
 * callbacks that judge the reply, name the files and tidy the store. After an action the template
 * refreshes the rows, because the queue has changed underneath them.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { RecordQueues, type RecordCall } from '../core/media/record-queues';
import { Dialogs } from '../core/overlays/dialogs';
import { viewOf } from '../core/screen/view-of';
import { refusalLines, withStatus } from '../core/server/server-calls';
import { isAccepted } from '../core/server/server-client';
import { AppState } from '../core/state/app-state';
import type { Change } from '../core/store/change';
import { SavedRecordList, type ChosenAction } from '../core/ui/saved-record-list';
import type { SuccessMessage } from '../core/ui/success-panel';
import { reviewKey } from '../records/outlet-to-review';
import {
  type ClosedShop,
  isReviewed,
  type SavedReview,
  type WorkReviewRecord,
} from '../records/work-review';
import { closedShopOperation, namesOwner, reviewFiles, reviewOperation } from './review-fields';
import { savedReviewRows, type SavedReviewRow } from './saved-review-rows';

/** The reviews that wait to be sent, with the reports of shops that were closed. */
@Component({
  selector: 'page-task-list-work-review',
  imports: [SavedRecordList],
  template: `
    <app-saved-record-list
      [heading]="[value_label.saved_tasks, value_label.work_review]"
      [rows]="rows()"
      [name]="value_label.saved_tasks"
      picture="save"
      [act]="act"
      (acted)="rows.refresh()"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SavedWorkReviewsScreen {
  private readonly queues = inject(RecordQueues);
  private readonly dialogs = inject(Dialogs);
  protected readonly value_label = inject(LanguageService).current();
  protected readonly rows = viewOf(() =>
    savedReviewRows(AppState.checkedTaskWorkReview, AppState.dataInfo?.data_city, this.value_label),
  );

  /**
   * The action's name is the method's name: 'upload' runs this.upload(row). Renaming either
   * private method therefore breaks the buttons. It is an arrow function so that this still means
   * the screen when the list component calls it.
   */
  protected readonly act = ({ action, row }: ChosenAction<SavedReviewRow>) => this[action](row);

  /**
   * Resolves to the success message only when the queue reports the record as sent; otherwise it
   * resolves to undefined.
   */
  private async upload({ key, record }: SavedReviewRow): Promise<SuccessMessage | void> {
    const { call, success } =
      record.is_shop_close === 1 ? this.closedShop(record) : this.review(record);
    // The queue is addressed by its name in AppState and by the row's key, the same pair that
    // delete uses.
    const isSent = await this.queues.send('checkedTaskWorkReview', key, {
      ...call,
      accepts: (reply) => isAccepted(reply) && namesOwner(reply, record),
      refusal: (reply) => {
        // An accepted reply can be refused here only because namesOwner failed. Such a reply need
        // not hold an error text, so the general label is shown.
        if (isAccepted(reply)) return this.value_label.please_try_again;
        return (
          refusalLines(reply['error_message'] ?? reply['error']) || refusalLines(reply.message)
        );
      },
      // The files are worked out from the reply as well as the record, so they can't be listed
      // before the server has answered.
      files: (reply) => reviewFiles(record, reply),
      settle: (change) => settle(change, record),
    });
    if (isSent) return success;
  }

  /**
   * Nothing is deleted unless the question is answered with yes.
   */
  private async delete({ key }: SavedReviewRow): Promise<void> {
    if (!(await this.dialogs.ask(this.value_label.msg_53))) return;
    await this.queues.delete('checkedTaskWorkReview', key);
  }

  private review(record: WorkReviewRecord): Sending {
    const { msg_4, saved_tasks: title, successfully: message, ok: button } = this.value_label;
    return {
      call: {
        operation: reviewOperation(record, AppState),
        failure: withStatus(msg_4),
      },
      success: { title, message, button },
    };
  }

  /**
   * Unlike review, the texts here are fixed English and don't follow the chosen language.
   */
  private closedShop(record: ClosedShop): Sending {
    return {
      call: {
        operation: closedShopOperation(record, AppState),
        failure: withStatus('Sorry, unable to upload. Please check your internet connection.'),
      },
      success: {
        title: 'SAVED TASKS',
        message: 'Upload this task is successfully',
        button: 'OK',
      },
    };
  }
}

/**
 * What differs between the two kinds of record; upload adds the callbacks that both share.
 */
interface Sending {
  call: RecordCall;
  success: SuccessMessage;
}

/** The outlet is no longer one to review. */
function settle(change: Change, record: SavedReview): void {
  // A closed-shop record holds its outlet in id_outlet, a review in place_id. Both go through
  // reviewKey, so that they find the same entry of the outlet list.
  const key = reviewKey(record.is_shop_close === 1 ? record.id_outlet : record.place_id);
  const waiting = AppState.OutletListToCheckWorkReview[key];
  // The entry goes only if isReviewed matches it with this record, so another visit waiting under
  // the same key stays. The removal is put into the change that was handed in, not written
  // separately.
  if (waiting && isReviewed(waiting, record)) change.remove(['OutletListToCheckWorkReview', key]);
}
