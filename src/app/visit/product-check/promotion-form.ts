/*
 * Edits a product's promotion in the visit: two dates, a note, a photo and a voice note. The
 * signals are filled from the stored entry when the form starts, and done writes a whole new entry
 * under the same key. The dialog around the form calls done or close. Both end by letting go of
 * media files, so done must store its entry before that.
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

import type { Failure } from '../../core/failure';
import { LanguageService } from '../../core/labels/language-service';
import { PhotoAndVoice } from '../../core/media/photo-and-voice';
import { blankVoiceNote } from '../../core/media/voice-note';
import { markup } from '../../core/overlays/markup';
import { AppState } from '../../core/state/app-state';
import { turnDate } from '../../core/text/dates';
import { DateField } from '../../core/ui/date-field';
import { NoteField } from '../../core/ui/note-field';
import { hasMembers } from '../../records/keyed';
import type { Product } from '../../records/schemes';
import type { PromotionCheck } from '../../records/visit';
import type { EntryForm } from './entry-form';
import { priceOf } from './sku-entry';

/** What the outlet's promotion for a product looks like. Without its dates and a note there is none. */
@Component({
  selector: 'app-promotion-form',
  imports: [DateField, NoteField, PhotoAndVoice],
  template: `
    <app-date-field [label]="value_label.from" [canClear]="true" [(value)]="start" />
    <app-date-field label="END" [canClear]="true" [(value)]="end" />
    <app-note-field label="NOTE" [(value)]="note" />
    <app-photo-and-voice photoWhileRecording [entry]="saved()" [noPhoto]="noPhoto" />
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--app-gap-m);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PromotionForm implements EntryForm, OnInit {
  readonly product = input.required<Product>();

  protected readonly value_label = inject(LanguageService).current();
  private readonly media = viewChild.required(PhotoAndVoice);

  private readonly key = computed(() => `pro_${this.product().id}`);
  /** What the visit had when the dialog was opened. */
  protected readonly saved = signal<PromotionCheck | undefined>(undefined);
  /** "YYYY-MM-DD", or empty. */
  protected readonly start = signal('');
  protected readonly end = signal('');
  protected readonly note = signal('');

  ngOnInit(): void {
    const check = AppState.promotion_list[this.key()];
    // An entry may be an empty object, left by a Done without dates or note. It counts as no
    // promotion.
    if (!hasMembers<PromotionCheck>(check)) return;
    this.saved.set(check);
    // Stored dates have the day first and the field has the year first: "15-08-2027" becomes
    // "2027-08-15". check turns them back.
    this.start.set(turnDate(check.date_start));
    this.end.set(turnDate(check.date_end));
    this.note.set(check.note);
  }

  /**
   * An arrow function keeps its "this" when it is handed to the media component as an input.
   */
  protected readonly noPhoto = ({ message }: Failure) =>
    markup`${this.value_label.unable_open_camera}<br/>(${message})`;

  async done(): Promise<boolean> {
    // Empty text fails here, but a note of one space passes. The order of the dates is not
    // compared.
    const isComplete = this.start() && this.end() && this.note();
    // An incomplete form skips keep, and the empty object replaces an earlier promotion.
    const entry = isComplete ? await this.check() : {};
    AppState.promotion_list[this.key()] = entry;
    this.close();
    // Nothing is refused, so the dialog may close in either case.
    return true;
  }

  close(): void {
    this.media().letGo();
  }

  private async check(): Promise<PromotionCheck> {
    const { id, price, code, name, unit } = this.product();
    // Awaited before the entry is built, since it supplies the final names of photo and recording.
    const { image_name, image_path, ...voice } = await this.media().keep();
    return {
      id,
      price: priceOf(price),
      code,
      name,
      note: this.note(),
      date_start: turnDate(this.start()),
      date_end: turnDate(this.end()),
      qty: '',
      unit,
      ...(voice.file_name_voice ? voice : blankVoiceNote),
      image_name,
      image_path,
    };
  }
}
