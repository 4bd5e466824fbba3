import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  linkedSignal,
  viewChild,
} from '@angular/core';

import type { StoredFile } from '../../platform/files';
import type { NamedVoiceNote } from '../../records/visit';
import type { Failure } from '../failure';
import type { Markup } from '../overlays/markup';
import { photoOf } from './file-names';
import { MediaFiles } from './media-files';
import { PhotoBox } from './photo-box';
import { forgetVoiceNote, noVoiceNote, voiceNoteOf, type VoiceNote } from './voice-note';
import { VoiceNoteBox, type VoiceNoteLabels } from './voice-note-box';
import { isMicrophoneTaken } from './voice-note-recorder';

/** How an entry of a visit names its photo and its voice note; the members are empty without one. */
export interface NamedMedia extends NamedVoiceNote {
  image_name: string;
  image_path: string;
}

/**
 * The photo and the voice note of a form.
 *
 *     <app-photo-and-voice #media [entry]="the entry as it is stored" />
 *
 * To store its entry, the form gives it what `keep` gives. `letGo` ends the form, stored or not.
 */
@Component({
  selector: 'app-photo-and-voice',
  imports: [PhotoBox, VoiceNoteBox],
  template: `
    <app-voice-note
      #voice
      [class.wide]="note() || voice.isRecording()"
      [labels]="labels()"
      [note]="note()"
      (noteChange)="changeNote($event)"
    />
    <!-- An open camera would take the microphone away, also from another voice note of the form. -->
    <app-photo-box
      #picture
      [saved]="photo()"
      [noPhoto]="noPhoto()"
      [inert]="photoWaits()"
      [class.cls_none]="photoWaits() && !picture.photo()"
    />
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      justify-content: center;
      gap: var(--app-gap-m) var(--app-gap-l);
    }

    .wide {
      flex-basis: 100%;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PhotoAndVoice {
  /** A voice note that is deleted leaves the stored entry at once, whatever becomes of the form. */
  readonly entry = input<NamedMedia>();
  readonly labels = input<Partial<VoiceNoteLabels>>({});
  /** What the user is told without a new photo, where it is not the text of the chosen language. */
  readonly noPhoto = input<(failure: Failure) => string | Markup>();
  /** The user may take a photo while the voice note is recorded. */
  readonly photoWhileRecording = input(false, { transform: booleanAttribute });

  private readonly media = inject(MediaFiles);
  private readonly picture = viewChild(PhotoBox);

  /** As with the photo, only another note takes the place of a new one. */
  private readonly noteBefore = computed(() => voiceNoteOf(this.entry()), {
    equal: (a, b) => a?.file_name_voice === b?.file_name_voice,
  });
  protected readonly note = linkedSignal(() => this.noteBefore());
  protected readonly photo = computed(() =>
    photoOf(this.entry()?.image_path, this.entry()?.image_name),
  );
  readonly hasAny = computed(() => Boolean(this.note() ?? this.picture()?.photo()));
  protected readonly photoWaits = computed(
    () => !this.photoWhileRecording() && isMicrophoneTaken(),
  );

  /** Both as they are now, for work that is not saved yet: the photo may still be the camera's own file. */
  soFar(): NamedMedia {
    return this.named(this.picture()?.soFar());
  }

  async keep(): Promise<NamedMedia> {
    return this.named(await this.picture()?.keep());
  }

  /** Of the form's files and of those that the entry had, what no record names goes. */
  letGo(): void {
    void this.media.discardFilesOf([this.entry(), this.note()]);
    this.picture()?.letGo();
  }

  private named(photo: StoredFile | undefined): NamedMedia {
    return {
      image_name: photo?.name ?? '',
      image_path: photo?.folder ?? '',
      ...(this.note() ?? noVoiceNote),
    };
  }

  protected changeNote(note: VoiceNote | undefined): void {
    this.note.set(note);
    if (!note) forgetVoiceNote(this.entry());
  }
}
