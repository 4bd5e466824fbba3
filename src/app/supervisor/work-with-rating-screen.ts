/*
 * Takes a superior's rating of the visit in a scanned code and stores it among the ratings to be
 * sent. The signals hold the face, the note and the voice note while the form is open. Saving
 * checks the face, then the location, and only then builds the record and writes it; any failed
 * step leaves the entries as they are. Discarding drops the voice note's file and goes home. Both
 * run under one guard, so they can't overlap.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  type OnInit,
  signal,
} from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { LocationGate } from '../core/location/location-gate';
import { MediaFiles } from '../core/media/media-files';
import type { VoiceNote } from '../core/media/voice-note';
import { englishVoiceNoteLabels, VoiceNoteBox } from '../core/media/voice-note-box';
import { Navigation } from '../core/navigation/navigation';
import { oneAtATime } from '../core/one-at-a-time';
import { Dialogs } from '../core/overlays/dialogs';
import { AppState } from '../core/state/app-state';
import { Store } from '../core/store/store';
import { FooterButton } from '../core/ui/footer-button';
import { NoteField } from '../core/ui/note-field';
import { RatingFace } from '../core/ui/rating-face';
import { ReturnButton } from '../core/ui/return-button';
import { ScreenFrame } from '../core/ui/screen-frame';
import { SuccessPanel, type SuccessMessage } from '../core/ui/success-panel';
import { MerchantSettingsDownload } from '../downloads/merchant-settings-download';
import { codedVisit } from '../records/visit-codes';
import { workWithRating } from '../records/work-with-rating';

/** How a superior who went along rates a representative's visit: a face, with a note and a voice note. */
@Component({
  selector: 'page-modalcheckworkwith',
  imports: [
    FooterButton,
    NoteField,
    RatingFace,
    ReturnButton,
    ScreenFrame,
    SuccessPanel,
    VoiceNoteBox,
  ],
  templateUrl: './work-with-rating-screen.html',
  styleUrl: './work-with-rating-screen.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WorkWithRatingScreen implements OnInit {
  /** The code of the visit as it was scanned. */
  readonly value_qrcode = input.required<string>();

  private readonly navigation = inject(Navigation);
  private readonly dialogs = inject(Dialogs);
  private readonly store = inject(Store);
  private readonly media = inject(MediaFiles);
  private readonly location = inject(LocationGate);
  private readonly settings = inject(MerchantSettingsDownload);
  /**
   * Shared by save_task and ClickDiscard, so a voice note can't be discarded while its rating is
   * being saved.
   */
  private readonly once = oneAtATime();
  protected readonly value_label = inject(LanguageService).current();
  protected readonly voiceLabels = englishVoiceNoteLabels;

  /**
   * Decoded from the scanned text by codedVisit, so the code itself is the only thing the opener
   * has to pass.
   */
  protected readonly visit = computed(() => codedVisit(this.value_qrcode()));
  /**
   * 0 means that no face is chosen. Only 1 and 2 can be saved.
   */
  protected readonly status_rate = signal<0 | 1 | 2 | 3>(0);
  protected readonly description = signal('');
  protected readonly note = signal<VoiceNote | undefined>(undefined);
  protected readonly success = signal<SuccessMessage | undefined>(undefined);
  /** Anything is entered: without a face, Save tells that it is missing. */
  protected readonly hasAny = computed(() =>
    Boolean(this.status_rate() || this.description() || this.note()),
  );

  ngOnInit(): void {
    // Not awaited: the form can be filled in while the settings load.
    void this.settings.load_merchant_setting();
  }

  protected async save_task(): Promise<void> {
    await this.once(async () => {
      // A second tap may come before the panel is seen.
      if (this.success()) return;
      const rate_id = this.status_rate();
      // Both 0 and 3 end in the alert. The check also narrows the type, so that given carries a
      // rate_id of 1 or 2.
      if (rate_id !== 1 && rate_id !== 2) {
        const title = 'Invalid Status';
        const text = '<br/>Please select Smile or Sad icon.';
        return this.dialogs.alert(text, { title, button: 'OK' });
      }
      const point = await this.location.findPoint();
      // undefined ends the save without a message from here. Another empty result means that there
      // is no point, and the next line asks whether to go on without one.
      if (point === undefined) return;
      if (!point && !(await this.location.mayGoWithout('ABUSE TO SAVE', 'OK'))) return;
      // Read after the wait for the location, so a note changed in the meantime is saved as it is
      // now, while rate_id keeps the value that was checked.
      const given = { rate_id, point, description: this.description(), note: this.note() };
      const isStored = await this.store.saveWork((change) => {
        // Built inside the change so that it sees the queue as it is at the time of writing. The
        // key repeats the record's own id: a taskCheckID of 7 is stored under task_7.
        const rating = workWithRating(this.visit(), given, AppState.checkedTaskWorkWith);
        change.set(['checkedTaskWorkWith', `task_${rating.taskCheckID}`], rating);
      });
      // A failed write shows no panel, and since success stays undefined the user can save again.
      if (!isStored) return;
      this.success.set({ title: 'SAVED WORK WITH', message: 'Save successfully', button: 'OK' });
    });
  }

  protected async ClickDiscard(): Promise<void> {
    await this.once(async () => {
      const question = 'Do you want to discard work review?';
      if (!(await this.dialogs.ask(question, { no: 'No', yes: 'Yes' }))) return;
      // Not awaited, so going home doesn't depend on how long the removal takes.
      void this.media.discardFilesOf(this.note());
      AppState.last_outlet_check_task = '';
      await this.leave();
    });
  }

  protected leave(): Promise<void> {
    // The home opened this screen with root, not push, so the way back is root as well and not a
    // pop.
    return this.navigation.root('WorkWithHomeScreen');
  }
}
