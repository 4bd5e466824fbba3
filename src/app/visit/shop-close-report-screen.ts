/*
 * Collects the note, photo and voice note about a closed outlet and stores them as one record.
 * save_task checks the note, lets finished build the record, and has put write it in a single
 * change, either to the reviews or to the waiting visits. Only a successful save sets success, the
 * state that blocks another save. Discarding and leaving both let go of the media before they
 * close the screen.
 */
import {
  ChangeDetectionStrategy,
  Component,
  inject,
  input,
  signal,
  viewChild,
} from '@angular/core';

import { CheckInIds } from '../check-in/check-in-ids';
import type { ShopCloseParams } from '../check-in/visit-entry';
import { LanguageService } from '../core/labels/language-service';
import { PhotoAndVoice } from '../core/media/photo-and-voice';
import { englishVoiceNoteLabels } from '../core/media/voice-note-box';
import { Navigation } from '../core/navigation/navigation';
import { oneAtATime } from '../core/one-at-a-time';
import { Dialogs } from '../core/overlays/dialogs';
import { viewOf } from '../core/screen/view-of';
import { AppState } from '../core/state/app-state';
import { newId } from '../core/state/new-id';
import type { Change } from '../core/store/change';
import { Store } from '../core/store/store';
import { funGetDateTime } from '../core/text/dates';
import { freeId } from '../core/text/ids';
import { FooterButton } from '../core/ui/footer-button';
import { NoteField } from '../core/ui/note-field';
import { ReturnButton } from '../core/ui/return-button';
import { ScreenFrame } from '../core/ui/screen-frame';
import { SuccessPanel, type SuccessMessage } from '../core/ui/success-panel';
import { placeView } from '../places/place-view';
import { storedOutlet } from '../places/stored-outlets';
import type { SavedRecord } from '../records/keyed';
import type { ReviewCandidateOutlet } from '../records/outlet-to-review';
import type { RoutePlanTask } from '../records/places';
import { shopCloseRecord } from '../records/shop-close';
import { markVisited } from './visited-mark';

/** The report of an outlet that was found closed: a note, and if wished a photo and a voice note. */
@Component({
  selector: 'page-modalcheckshopclose',
  imports: [FooterButton, NoteField, PhotoAndVoice, ReturnButton, ScreenFrame, SuccessPanel],
  templateUrl: './shop-close-report-screen.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShopCloseReportScreen {
  readonly outlet_id = input.required<string>();
  readonly task_id = input.required<string>();
  readonly lat = input.required<ShopCloseParams['lat']>();
  readonly long = input.required<ShopCloseParams['long']>();
  readonly task = input<RoutePlanTask>();
  /** The outlet that a supervisor reviews. */
  readonly outletInfo = input<ReviewCandidateOutlet>();

  private readonly navigation = inject(Navigation);
  private readonly dialogs = inject(Dialogs);
  private readonly store = inject(Store);
  private readonly checkIns = inject(CheckInIds);
  /**
   * Shared by save_task and ClickDiscard, so that a discard cannot cut into a save that is still
   * running.
   */
  private readonly once = oneAtATime();
  private readonly media = viewChild.required(PhotoAndVoice);
  protected readonly value_label = inject(LanguageService).current();
  protected readonly voiceLabels = {
    ...englishVoiceNoteLabels,
    recording: this.value_label.recording_voice_shop_close,
  };
  protected readonly noPhoto = () => 'Unable to open camera';

  /**
   * Taken when the screen is created, and thus the start of the report. The end is read only on
   * saving.
   */
  private readonly dateTime_start = funGetDateTime();
  /**
   * The task given by the caller comes first, then the outlet under review, then the one stored on
   * the phone. The empty object at the end lets placeView work even if none is found.
   */
  private readonly place = viewOf(
    () => this.task() ?? this.outletInfo() ?? storedOutlet(this.outlet_id()) ?? {},
  );
  protected readonly outlet_name = viewOf(() => placeView(this.place()).name);
  protected readonly description = signal('');
  protected readonly success = signal<SuccessMessage | undefined>(undefined);

  protected openOutletDetail(): Promise<void> {
    return this.navigation.push('OutletDetailScreen', {
      id: this.outlet_id(),
      task_info: this.task(),
    });
  }

  protected async save_task(): Promise<void> {
    await this.once(async () => {
      // A second tap may come before the panel is seen.
      if (this.success()) return;
      // Only an empty note is refused; a single space passes.
      if (!this.description()) {
        const title = 'Invalid Note';
        return this.dialogs.alert('<br/>Please input value note.', { title, button: 'OK' });
      }
      // The record is completed first, because keeping the media is asynchronous while put has to
      // make its change in one go.
      const record = await this.finished();
      // After a failed save success stays unset, so the user remains on the screen with the input
      // and can try again.
      if (!(await this.store.saveWork((change) => this.put(change, record)))) return;
      this.success.set({ title: 'SHOP CLOSE', message: 'Save successfully', button: 'OK' });
    });
  }

  protected async ClickDiscard(): Promise<void> {
    await this.once(async () => {
      // Answering No changes nothing: the note, the media and the screen stay as they are.
      if (!(await this.dialogs.ask('Do you want to discard?', { no: 'No', yes: 'Yes' }))) return;
      // Has to come before pop, while the media component still belongs to an open screen.
      this.media().letGo();
      await this.navigation.pop();
    });
  }

  /** The list from which the user came marks the outlet. */
  protected async leave(): Promise<void> {
    this.success.set(undefined);
    AppState.last_outlet_check_task = this.outlet_id();
    this.media().letGo();
    await this.navigation.pop();
  }

  private async finished(): Promise<SavedRecord> {
    // Read once, so that the record and its check-in id are sure to speak of the same outlet and
    // task.
    const [outlet_id, task_id] = [this.outlet_id(), this.task_id()];
    // The members are evaluated in order, so the finishing time is taken before the wait for the
    // media and does not include it. An outlet passed in for review, and nothing else, makes the
    // record a review.
    return shopCloseRecord({
      outlet_id,
      task_id,
      lat: this.lat(),
      long: this.long(),
      place: this.place(),
      isReview: this.outletInfo() !== undefined,
      check_in_id: this.checkIns.idFor({ outlet_id, task_id }),
      started: this.dateTime_start,
      finished: funGetDateTime(),
      answer: { note: this.description(), ...(await this.media().keep()) },
    });
  }

  /**
   * A review and an ordinary report go to different places and name their id differently,
   * checkTaskID and taskCheckID. Code that reads one kind cannot simply be used for the other.
   */
  private put(change: Change, record: SavedRecord): void {
    if (this.outletInfo()) {
      // The callback tells which ids are already taken, so an earlier review is not overwritten.
      const id = freeId((id) => `task_${id}` in AppState.checkedTaskWorkReview);
      change.set(['checkedTaskWorkReview', `task_${id}`], { ...record, checkTaskID: id });
      return;
    }
    const id = newId();
    change.set(['checkedTask', `task_${id}`], { ...record, taskCheckID: id });
    // Part of the same change as the record, so that a save that fails does not leave the outlet
    // marked without a report. A review returns above and sets no mark.
    markVisited(change, record);
  }
}
