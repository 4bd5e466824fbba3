import { ChangeDetectionStrategy, Component, computed, inject, input, model } from '@angular/core';

import { failureOf } from '../failure';
import { LanguageService } from '../labels/language-service';
import { Dialogs } from '../overlays/dialogs';
import { RefusedPermission } from '../overlays/refused-permission';
import { ignoreSecondTap } from '../second-tap';
import { ToolButton } from '../ui/tool-button';
import { MediaFiles } from './media-files';
import { voiceTime, type VoiceNote } from './voice-note';
import { VoiceNotePlayer } from './voice-note-player';
import { VoiceNoteRecorder } from './voice-note-recorder';

export interface VoiceNoteLabels {
  /** Stands beside the running time while a note is recorded. */
  recording: string;
  /** The question before a note is deleted, and its answers. */
  question: string;
  no: string;
  yes: string;
  /** What the user is told when nothing could be recorded. */
  failed: string;
}

/** The texts of the forms that ask in English whatever the language is. */
export const englishVoiceNoteLabels: Partial<VoiceNoteLabels> = {
  question: 'Do you want to delete?',
  no: 'NO',
  yes: 'YES',
  failed: 'Unable to record audio.',
};

/**
 * One voice note of a form: records it, plays it and deletes it.
 *
 *     <app-voice-note [(note)]="note" />
 *
 * While it records, the `ScreenFrame` around it has no footer. The form stores the note with its record, and discards it when it is left without saving.
 */
@Component({
  selector: 'app-voice-note',
  imports: [ToolButton],
  templateUrl: './voice-note-box.html',
  styleUrl: './voice-note-box.css',
  host: { '[class.recording]': 'isRecording()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VoiceNoteBox {
  readonly note = model<VoiceNote>();
  /** Texts that differ from those of the chosen language. */
  readonly labels = input<Partial<VoiceNoteLabels>>({});

  private readonly dialogs = inject(Dialogs);
  private readonly refused = inject(RefusedPermission);
  private readonly media = inject(MediaFiles);
  private readonly value_label = inject(LanguageService).current();

  protected readonly recorder = new VoiceNoteRecorder(this.note);
  protected readonly player = new VoiceNotePlayer();
  readonly isRecording = this.recorder.isRecording.asReadonly();

  protected readonly voiceTime = voiceTime;
  protected readonly texts = computed<VoiceNoteLabels>(() => ({
    recording: this.value_label.recording_voice_feedback,
    question: this.value_label.msg_36,
    no: this.value_label.no,
    yes: this.value_label.yes,
    failed: this.value_label.unable_to_record_audio,
    ...this.labels(),
  }));

  protected async record(): Promise<void> {
    try {
      await this.recorder.start();
    } catch (error) {
      if (await this.refused.tell('microphone', failureOf(error))) return;
      await this.dialogs.alert(this.texts().failed);
    }
  }

  /** The button that deletes the note comes to the same place. */
  protected stop(): void {
    ignoreSecondTap();
    this.recorder.stop();
  }

  protected play(note: VoiceNote): void {
    this.player.play(note).catch(({ message }: Error) => this.dialogs.alert(message));
  }

  protected async delete(note: VoiceNote): Promise<void> {
    const { question, no, yes } = this.texts();
    if (!(await this.dialogs.ask(question, { no, yes }))) return;
    this.player.close();
    this.note.set(undefined);
    await this.media.discardFilesOf(note);
  }
}
