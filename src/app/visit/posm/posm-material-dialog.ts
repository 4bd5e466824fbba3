/*
 * Holds the answers for one material in signals, which ngOnInit fills from the check there is, and
 * builds a new check from them on Done. Done stores that check first and then closes, since
 * closing discards files that are no longer named. Leaving closes without storing the answers.
 * Deleted photos and voice notes are the exception: they are written to the check straight away
 * through change, so leaving does not bring them back.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  signal,
  type OnInit,
} from '@angular/core';

import { LanguageService } from '../../core/labels/language-service';
import { MediaFiles } from '../../core/media/media-files';
import {
  blankVoiceNote,
  noVoiceNote,
  voiceNoteOf,
  type VoiceNote,
} from '../../core/media/voice-note';
import { englishVoiceNoteLabels, VoiceNoteBox } from '../../core/media/voice-note-box';
import { Navigation } from '../../core/navigation/navigation';
import { oneAtATime } from '../../core/one-at-a-time';
import { viewOf } from '../../core/screen/view-of';
import { AppState } from '../../core/state/app-state';
import { ChoiceField } from '../../core/ui/choice-field';
import { DateField } from '../../core/ui/date-field';
import { FooterButton } from '../../core/ui/footer-button';
import { NoteField } from '../../core/ui/note-field';
import { ReturnButton } from '../../core/ui/return-button';
import { ScreenFrame } from '../../core/ui/screen-frame';
import { TextField } from '../../core/ui/text-field';
import { ToolButton } from '../../core/ui/tool-button';
import { type Empty, entries, type Value } from '../../records/keyed';
import type { MaterialCheck } from '../../records/visit';
import { FivePhotos } from '../../core/media/five-photos';
import { changeCheck, checkOf, setCheck } from './material-checks';
import { materialKind } from './material-rows';
import { PhotoRow } from '../../core/media/photo-row';

/** The check of one material: whether it is at the outlet, and in what state. */
@Component({
  selector: 'page-modalcheckmaterial',
  imports: [
    ChoiceField,
    DateField,
    FooterButton,
    NoteField,
    PhotoRow,
    ReturnButton,
    ScreenFrame,
    TextField,
    ToolButton,
    VoiceNoteBox,
  ],
  templateUrl: './posm-material-dialog.html',
  styleUrl: './posm-material-dialog.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PosmMaterialDialog implements OnInit {
  readonly id = input.required<Value>();
  readonly id_brand = input.required<Value>();

  private readonly navigation = inject(Navigation);
  private readonly media = inject(MediaFiles);
  /**
   * Shared by done and leave. Done has to wait for the photos, and a tap during that time must not
   * store or close a second time.
   */
  private readonly once = oneAtATime();
  protected readonly value_label = inject(LanguageService).current();
  protected readonly voiceLabels = englishVoiceNoteLabels;

  protected readonly material = viewOf(() => {
    const materials = AppState.dataInfo?.data_brand_materail?.[`brand_audit_${this.id_brand()}`];
    return materials?.material[`material_${this.id()}`];
  });
  /**
   * A material that is not in the data gives undefined here too, because materialKind needs a
   * record to read from.
   */
  protected readonly kind = computed(() => {
    const material = this.material();
    return material && materialKind(material);
  });
  /**
   * Read once, when the dialog is created. The ids become strings to match select_visibility,
   * which holds text.
   */
  protected readonly levels = entries(AppState.dataInfo?.visibleLevel).map(
    ([, { id, name, code }]) => ({ value: String(id), text: `${name} (${code})` }),
  );

  /** Neither is ticked while there is no answer. */
  protected readonly ch_yes = signal(false);
  protected readonly ch_no = signal(false);
  protected readonly hasDetails = signal(true);
  protected readonly select_visibility = signal('');
  protected readonly id_txt_installation_date = signal('');
  /**
   * A first Yes is stored with quantity "1" unless the user changes it.
   */
  protected readonly id_txt_quantity = signal('1');
  protected readonly id_txt_note = signal('');
  protected readonly note = signal<VoiceNote | undefined>(undefined);
  /**
   * Runs when a photo is removed. The name is compared because the place alone is not enough: a
   * photo taken in this dialog may not be in the stored check yet, and then the check must stay as
   * it is.
   */
  protected readonly photos = new FivePhotos((slot, { name }) =>
    this.change((check) => {
      const { [slot]: photo, ...imagesMaterail } = check.imagesMaterail ?? {};
      return photo?.name === name ? { ...check, imagesMaterail } : check;
    }),
  );

  ngOnInit(): void {
    const check = checkOf(this.id_brand(), this.id());
    // Without a check the defaults above stand: no tick, details shown, quantity "1".
    if (!check) return;
    // Comparing with 1 and 0 exactly keeps a missing status apart from No, so neither box is
    // ticked for it.
    this.ch_yes.set(check.status === 1);
    this.ch_no.set(check.status === 0);
    this.hasDetails.set(check.status !== 0);
    this.select_visibility.set(check.visible_level);
    this.id_txt_installation_date.set(check.installation_date);
    this.id_txt_quantity.set(check.number_material);
    this.id_txt_note.set(check.note_);
    this.note.set(voiceNoteOf(check));
    this.photos.show(check.imagesMaterail);
  }

  protected ClickCheckYes(): void {
    // Tapping a ticked Yes takes the answer back. With No cleared as well, Done then stores an
    // empty check.
    this.ch_yes.update((isTicked) => !isTicked);
    this.ch_no.set(false);
    this.hasDetails.set(true);
  }

  protected ClickCheckNo(): void {
    this.ch_no.update((isTicked) => !isTicked);
    this.ch_yes.set(false);
    this.hasDetails.set(false);
  }

  /** A deleted voice note leaves the check at once, like a removed photo. */
  protected changeNote(note: VoiceNote | undefined): void {
    // Has to be read before the signal is set, as the name of the old note is needed below.
    const before = this.note();
    this.note.set(note);
    // A new recording waits for Done. Just the step from a note to none goes on to the stored
    // check.
    if (note || !before) return;
    // A note recorded and deleted within this dialog was never in the check, so the names differ
    // and the check is left alone.
    this.change((check) =>
      check.file_name_voice === before.file_name_voice ? { ...check, ...blankVoiceNote } : check,
    );
  }

  protected takePhoto(): Promise<void> {
    return this.photos.take(() => 'Unable open camera');
  }

  protected async done(): Promise<void> {
    await this.once(async () => {
      // Taken before setCheck replaces it, since close needs the old check to find the files it
      // named.
      const before = checkOf(this.id_brand(), this.id());
      setCheck(this.id_brand(), this.id(), await this.answer(before));
      await this.close(before);
    });
  }

  protected async leave(): Promise<void> {
    await this.once(() => this.close());
  }

  private async answer(before: MaterialCheck | undefined): Promise<MaterialCheck | Empty> {
    // No tick means no answer, and the empty object overwrites whatever check was stored before.
    if (!this.ch_yes() && !this.ch_no()) return {};
    const { material_name = '', material_duration = '' } = this.material() ?? {};
    const material = { brand_id: this.id_brand(), material_id: this.id(), material_name };
    if (this.ch_no()) {
      // A No blanks the details even if they were filled in earlier. The photos are neither kept
      // nor named in the result.
      return {
        ...material,
        note_: '',
        visible_level: '',
        installation_date: '',
        status: 0,
        duration_day: material_duration,
        number_material: '',
        ...noVoiceNote,
      };
    }
    const imagesMaterail = await this.photos.keep();
    // New photos beside earlier ones count at once, like the removal of one.
    if (before?.imagesMaterail) {
      // The stored photos are spread last, so they win a place that both sides fill. A new photo
      // at index_0 and a stored one at index_1 end up side by side.
      this.change((check) =>
        check.imagesMaterail
          ? { ...check, imagesMaterail: { ...imagesMaterail, ...check.imagesMaterail } }
          : check,
      );
    }
    // The voice fields are written even without a note, so a Yes has the same members either way.
    return {
      ...material,
      note_: this.id_txt_note(),
      visible_level: this.select_visibility(),
      installation_date: this.id_txt_installation_date(),
      status: 1,
      duration_day: material_duration,
      imagesMaterail,
      number_material: this.id_txt_quantity(),
      ...(this.note() ?? noVoiceNote),
    };
  }

  private change(change: (check: MaterialCheck) => MaterialCheck): void {
    changeCheck(this.id_brand(), this.id(), change);
  }

  /** Files that no check names any more go with the dialog. */
  private async close(replaced?: MaterialCheck): Promise<void> {
    const id_brand = this.id_brand();
    // These are candidates: a file that is still named elsewhere stays. The removal is not
    // awaited, so the dialog closes without delay.
    void this.media.discardFilesOf([replaced, this.photos.taken(), this.note()]);
    await this.navigation.close('PosmMaterialDialog', { id_brand, id_material: this.id() });
  }
}
