import { DestroyRef, inject, signal } from '@angular/core';

import { SoundPlayer, type Sound } from '../../platform/sound-player';
import type { VoiceNote } from './voice-note';

/** Plays one voice note at a time. Falls silent with the view that creates it. */
export class VoiceNotePlayer {
  private readonly sounds = inject(SoundPlayer);

  readonly isPlaying = signal(false);
  /** Whole seconds played so far. After the end they stay until the next start. */
  readonly seconds = signal(0);

  private sound?: Sound;
  private counter?: ReturnType<typeof setInterval>;

  constructor() {
    inject(DestroyRef).onDestroy(() => this.close());
  }

  /** Starts, or goes on from where it was paused. */
  async play(note: VoiceNote): Promise<void> {
    if (this.isPlaying()) return;
    this.isPlaying.set(true);
    try {
      const sound = this.sound ?? (await this.open(note));
      // The user may have tapped pause or delete while the file was read.
      if (!this.isPlaying()) return sound.close();
      this.sound = sound;
      const count = () => this.seconds.set(Math.floor(sound.position));
      count();
      this.counter = setInterval(count, 200);
      await sound.play();
    } catch (error) {
      if (!this.isPlaying()) return;
      this.pause();
      throw error;
    }
  }

  pause(): void {
    this.isPlaying.set(false);
    clearInterval(this.counter);
    this.sound?.pause();
  }

  /** Forgets the sound, so that another one can be played. */
  close(): void {
    this.pause();
    this.sound?.close();
    this.sound = undefined;
    this.seconds.set(0);
  }

  private async open({ path_voice, file_name_voice, duration_voice }: VoiceNote): Promise<Sound> {
    const sound = await this.sounds.open(path_voice, file_name_voice);
    sound.onEnd(() => {
      this.pause();
      sound.stop();
      this.seconds.set(duration_voice);
    });
    return sound;
  }
}
