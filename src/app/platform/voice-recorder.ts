import { inject, Injectable } from '@angular/core';
import { Files, type StoredFile } from './files';
import { reporting } from './plain-failure';

export interface Recording extends StoredFile {
  /** In seconds. */
  duration: number;
}

/** Records with the web view's own recorder, on a phone as in a browser. */
@Injectable({ providedIn: 'root' })
export class VoiceRecorder {
  private readonly files = inject(Files);
  private running?: { recorder: MediaRecorder; file: StoredFile; began: number; parts: Blob[] };

  /** Resolves when the microphone is open and records. */
  start(folder: string, name: string): Promise<void> {
    return reporting(async () => {
      this.abandon();
      const stream = await navigator.mediaDevices.getUserMedia({ audio: true });
      // From what every player reads to what every web view can write.
      const kinds = ['audio/mp4;codecs=mp4a.40.2', 'audio/mp4', 'audio/webm'];
      const mimeType = kinds.find((kind) => MediaRecorder.isTypeSupported(kind));
      const recorder = new MediaRecorder(stream, { mimeType, audioBitsPerSecond: 32000 });
      const parts: Blob[] = [];
      recorder.addEventListener('dataavailable', ({ data }) => parts.push(data));
      recorder.start();
      this.running = { recorder, file: { folder, name }, began: performance.now(), parts };
    });
  }

  /** The file exists only from here on, so a recording that failed leaves none behind. */
  stop(): Promise<Recording> {
    return reporting(async () => {
      const { running } = this;
      if (!running) {
        throw { name: 'InvalidStateError', status: 0, message: 'Nothing is being recorded.' };
      }
      const { recorder, file, began, parts } = running;
      const duration = (performance.now() - began) / 1000;
      const ended = new Promise((resolve) => recorder.addEventListener('stop', resolve));
      if (recorder.state === 'inactive') {
        this.abandon();
        throw { name: 'AbortError', status: 0, message: 'The microphone was taken away.' };
      }
      recorder.stop();
      await ended;
      this.abandon();
      await this.files.write(file.folder, file.name, new Blob(parts, { type: recorder.mimeType }));
      return { ...file, duration };
    });
  }

  /** Lets go of the microphone; what was recorded and not stopped is dropped. */
  abandon(): void {
    this.running?.recorder.stream.getTracks().forEach((track) => track.stop());
    this.running = undefined;
  }
}
