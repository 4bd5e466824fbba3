/*
 * Lets the user answer one feedback question and writes to AppState.feedback_list only when done
 * runs. On opening, an earlier answer under the same key fills the face and the note, and until
 * done both live in the dialog's own signals. Done stores or deletes the entry depending on
 * whether a face is chosen, while leave does not touch the list. Both end in close, which lets the
 * media go before the navigation closes the dialog.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  type OnInit,
  signal,
  viewChild,
} from '@angular/core';

import { LanguageService } from '../../core/labels/language-service';
import { PhotoAndVoice } from '../../core/media/photo-and-voice';
import { englishVoiceNoteLabels } from '../../core/media/voice-note-box';
import { Navigation } from '../../core/navigation/navigation';
import { oneAtATime } from '../../core/one-at-a-time';
import { AppState } from '../../core/state/app-state';
import { FooterButton } from '../../core/ui/footer-button';
import { NoteField } from '../../core/ui/note-field';
import { RatingFace } from '../../core/ui/rating-face';
import { ReturnButton } from '../../core/ui/return-button';
import { ScreenFrame } from '../../core/ui/screen-frame';
import type { CodedChoice } from '../../records/lookups';
import type { FeedbackEntry } from '../../records/visit';

/** The answer to a question: a face, with a note, a photo and a voice note. Without a face there is none. */
@Component({
  selector: 'page-modalcheckfeedback',
  imports: [FooterButton, NoteField, PhotoAndVoice, RatingFace, ReturnButton, ScreenFrame],
  templateUrl: './feedback-rating-dialog.html',
  styleUrl: './feedback-rating-dialog.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FeedbackRatingDialog implements OnInit {
  readonly feedback_info = input.required<CodedChoice>();

  private readonly navigation = inject(Navigation);
  private readonly once = oneAtATime();
  protected readonly value_label = inject(LanguageService).current();
  protected readonly voiceLabels = englishVoiceNoteLabels;
  protected readonly noPhoto = () => 'Unable open camera';

  /**
   * The id behind an underscore, so question 5 is kept under `_5`. Reading, storing and deleting
   * must use the same key.
   */
  private readonly key = computed(() => `_${this.feedback_info().id}`);
  private readonly media = viewChild.required(PhotoAndVoice);
  /** The answer as it was when the dialog was opened. */
  protected readonly entry = signal<FeedbackEntry | undefined>(undefined);
  /**
   * 0 means that no face is chosen: being falsy, it makes done delete the entry instead of storing
   * one.
   */
  protected readonly feedback_status = signal<FeedbackEntry['status'] | 0>(0);
  protected readonly feedback_note = signal('');
  /** What was noted is lost without a face: Done must not look like the next thing to do. */
  protected readonly isFaceMissing = computed(
    () =>
      !this.entry() &&
      !this.feedback_status() &&
      (this.feedback_note() !== '' || this.media().hasAny()),
  );

  ngOnInit(): void {
    // A required input has no value yet in the constructor, so the earlier answer is looked up
    // here. Without one the signals keep 0 and an empty note.
    const entry = AppState.feedback_list[this.key()];
    if (!entry) return;
    this.entry.set(entry);
    this.feedback_status.set(entry.status);
    this.feedback_note.set(entry.note);
  }

  protected done(): Promise<void> {
    return this.once(async () => {
      const { id, name, code } = this.feedback_info();
      const status = this.feedback_status();
      if (status) {
        // The entry is written only after keep has resolved, because its result is spread into it.
        // If keep rejects, the list stays as it was and the dialog is not closed.
        const media = await this.media().keep();
        const note = this.feedback_note();
        AppState.feedback_list[this.key()] = { id, name, code, status, note, ...media };
      } else {
        delete AppState.feedback_list[this.key()];
      }
      await this.close();
    });
  }

  protected leave(): Promise<void> {
    return this.once(() => this.close());
  }

  private close(): Promise<void> {
    this.media().letGo();
    return this.navigation.close('FeedbackRatingDialog');
  }
}
