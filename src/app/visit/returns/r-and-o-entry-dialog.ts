/*
 * Takes the quantity, note and recording for one product and one reason, and closes with the line
 * that the caller is to store. Opening an existing line may give its quantity back to the credit
 * note's balance, and the caller takes it off again when the dialog returns a line. Both ways out,
 * done and leave, therefore matter to the balance. The dialog does not put the new line into the
 * visit itself.
 */
import {
  ChangeDetectionStrategy,
  Component,
  inject,
  input,
  type OnInit,
  signal,
} from '@angular/core';

import { LanguageService } from '../../core/labels/language-service';
import { MediaFiles } from '../../core/media/media-files';
import {
  blankVoiceNote,
  forgetVoiceNote,
  voiceNoteOf,
  type VoiceNote,
} from '../../core/media/voice-note';
import { VoiceNoteBox } from '../../core/media/voice-note-box';
import { Navigation } from '../../core/navigation/navigation';
import { oneAtATime } from '../../core/one-at-a-time';
import { Dialogs } from '../../core/overlays/dialogs';
import { markup } from '../../core/overlays/markup';
import { setNumber } from '../../core/text/set-number';
import { FooterButton } from '../../core/ui/footer-button';
import { NoteField } from '../../core/ui/note-field';
import { NumberCell } from '../../core/ui/number-cell';
import { NumberKeypad } from '../../core/ui/number-keypad';
import { ReturnButton } from '../../core/ui/return-button';
import { ScreenFrame } from '../../core/ui/screen-frame';
import type { RandOReasonLine } from '../../records/visit';
import type { OpenCreditNote, ReturnableProduct, ReturnReason } from '../../records/visit-lookups';
import { exceeds, openCreditNote } from './credit-notes';
import { returnedFor } from './returned-products';

/** How much of a product goes back for one reason, with a note and a voice note. */
@Component({
  selector: 'page-modalcheckrando',
  imports: [
    FooterButton,
    NoteField,
    NumberCell,
    NumberKeypad,
    ReturnButton,
    ScreenFrame,
    VoiceNoteBox,
  ],
  templateUrl: './r-and-o-entry-dialog.html',
  styleUrl: './r-and-o-entry-dialog.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RandOEntryDialog implements OnInit {
  readonly data_info = input.required<ReturnReason>();
  readonly product_info = input.required<ReturnableProduct>();

  private readonly navigation = inject(Navigation);
  private readonly dialogs = inject(Dialogs);
  private readonly media = inject(MediaFiles);
  /**
   * Shared by done and leave, so that a second tap cannot close the dialog twice.
   */
  private readonly once = oneAtATime();
  protected readonly value_label = inject(LanguageService).current();

  protected readonly id_txt_qty = signal('');
  protected readonly id_txt_note = signal('');
  protected readonly note = signal<VoiceNote | undefined>(undefined);
  private credit_note_info?: OpenCreditNote;

  ngOnInit(): void {
    const line = this.r_and_o_checked();
    // The stored quantity is passed so that it does not count against itself: where a credit note
    // applies, a balance of 7 and a stored 3 allow up to 10. Without a stored line the balance is
    // left as it is.
    this.credit_note_info = openCreditNote(this.product_info(), line?.qty);
    if (!line) return;
    this.id_txt_qty.set(line.qty);
    this.id_txt_note.set(line.note);
    this.note.set(voiceNoteOf(line));
  }

  protected ClickNumber(key: string): void {
    const qty = setNumber(key, this.id_txt_qty());
    const note = this.credit_note_info;
    // The check is made on the number as it would read after the key. With a balance of 10, a key
    // that would make it 12 is refused and the former number stays. "C" is let through, so a
    // quantity can be cleared whatever the balance.
    if (key !== 'C' && exceeds(qty, note, this.data_info())) {
      void this.dialogs.alert(markup`can't add qty greather then stock(${note?.qty_balance}).`);
    } else {
      this.id_txt_qty.set(qty);
    }
  }

  /** A deleted voice note leaves the stored line at once, whatever the dialog ends with. */
  protected changeNote(note: VoiceNote | undefined): void {
    this.note.set(note);
    if (!note) forgetVoiceNote(this.r_and_o_checked());
  }

  protected async done(): Promise<void> {
    await this.once(async () => {
      const { id, code, name, api_code } = this.data_info();
      // Just these four members go into the line, not the whole reason.
      const reason = { id, code, name, api_code };
      const qty = this.id_txt_qty();
      if (qty) {
        const note = this.id_txt_note();
        // Without a recording the blank one fills its fields, so the line has the same members
        // either way.
        return this.close({ ...reason, qty, note, ...(this.note() ?? blankVoiceNote) });
      }
      this.letGo();
      // With the quantity cleared, a stored line is answered by one with an empty quantity, which
      // the caller puts in its place. If nothing was stored, the dialog closes without data and
      // the caller changes nothing.
      await this.close(this.r_and_o_checked() && { ...reason, qty, note: '', ...blankVoiceNote });
    });
  }

  protected async leave(): Promise<void> {
    await this.once(async () => {
      this.letGo();
      // Gives back the stored line instead of nothing: the caller then takes its quantity off the
      // balance again, which opening the dialog had freed.
      await this.close(this.r_and_o_checked());
    });
  }

  private r_and_o_checked(): RandOReasonLine | undefined {
    // Looked up anew on each call, so that the line is the one the visit holds at that moment.
    return returnedFor(this.product_info(), this.data_info());
  }

  /** A recording that no line takes goes; that of the stored line is still in use. */
  private letGo(): void {
    void this.media.discardFilesOf(this.note());
  }

  private close(data: RandOReasonLine | undefined): Promise<void> {
    return this.navigation.close('RandOEntryDialog', { data });
  }
}
