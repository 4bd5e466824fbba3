import { inject, Injectable } from '@angular/core';
import { Files } from './files';
import { reporting } from './plain-failure';

/** Plays recordings with the web view's own player, on a phone as in a browser. */
@Injectable({ providedIn: 'root' })
export class SoundPlayer {
  private readonly files = inject(Files);

  open(folder: string, name: string): Promise<Sound> {
    return reporting(async () => new Sound(await this.files.read(folder, name)));
  }
}

export class Sound {
  private readonly audio = new Audio();

  /** Recordings are short: from memory they play whatever the ending of their name promises. */
  constructor(content: Blob) {
    this.audio.src = URL.createObjectURL(content);
  }

  /** In seconds. */
  get position(): number {
    return this.audio.currentTime;
  }

  /** Starts, or goes on from where it was paused. */
  play(): Promise<void> {
    return reporting(() => this.audio.play());
  }

  pause(): void {
    this.audio.pause();
  }

  /** The next play starts from the beginning. */
  stop(): void {
    this.audio.pause();
    this.audio.currentTime = 0;
  }

  onEnd(listener: () => void): void {
    this.audio.addEventListener('ended', listener);
  }

  /** Gives back the memory; the sound cannot be played again. */
  close(): void {
    this.audio.pause();
    URL.revokeObjectURL(this.audio.src);
    this.audio.removeAttribute('src');
  }
}
