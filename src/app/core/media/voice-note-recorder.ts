import { DestroyRef, inject, signal, type WritableSignal } from '@angular/core';

import { Device } from '../../platform/device';
import { Files } from '../../platform/files';
import { VoiceRecorder } from '../../platform/voice-recorder';
import { AppState } from '../state/app-state';
import { newVoiceNoteName } from './file-names';
import { MediaFiles } from './media-files';
import type { VoiceNote } from './voice-note';

const isTaken = signal(false);

/** The phone has one microphone: while one voice note is recorded, no other can be. */
export const isMicrophoneTaken = isTaken.asReadonly();

/** Records a voice note of at most a minute into a signal. Lives as long as the view that creates it. */
export class VoiceNoteRecorder {
  private readonly voice = inject(VoiceRecorder);
  private readonly files = inject(Files);
  private readonly media = inject(MediaFiles);
  private readonly platform = inject(Device).platform;

  /** From the tap on the microphone until the note is there: its form must stay open for so long. */
  readonly isRecording = signal(false);
  readonly isMicrophoneTaken = isMicrophoneTaken;
  readonly seconds = signal(0);

  private isClosed = false;
  private end = () => {};

  constructor(private readonly note: WritableSignal<VoiceNote | undefined>) {
    inject(DestroyRef).onDestroy(() => {
      this.isClosed = true;
      this.end();
    });
  }

  /** Resolves when the recording has ended. One that fails leaves no voice note. */
  async start(): Promise<void> {
    if (isMicrophoneTaken()) return;
    isTaken.set(true);
    this.isRecording.set(true);
    this.seconds.set(0);
    const ended = new Promise<void>((resolve) => (this.end = resolve));
    const longest = parseInt(AppState.max_duration_record_voice);
    let counter, limit;
    try {
      await this.voice.start(this.files.cacheFolder, newVoiceNoteName(this.platform));
      counter = setInterval(() => this.seconds.update((seconds) => seconds + 1), 1000);
      limit = setTimeout(this.end, longest);
      await ended;
      const { folder, name, duration } = await this.voice.stop();
      if (this.isClosed) return void this.media.discard({ folder, name });
      this.note.set({
        path_voice: folder,
        file_name_voice: name,
        duration_voice: Math.floor(Math.min(duration, longest / 1000)),
      });
    } catch (error) {
      if (!this.isClosed) throw error;
    } finally {
      clearInterval(counter);
      clearTimeout(limit);
      this.isRecording.set(false);
      isTaken.set(false);
    }
  }

  stop(): void {
    this.end();
  }
}
