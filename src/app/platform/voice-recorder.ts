import { inject, Injectable } from '@angular/core';
import { Files, type StoredFile } from './files';
import { permit } from './permission';
import { reporting } from './plain-failure';

export interface Recording extends StoredFile {
  /** In seconds. */
  duration: number;
}

interface Running {
  recorder: MediaRecorder;
  file: StoredFile;
  began: number;
  /** When the recorder has stopped: by itself, too, when a call takes the microphone away. */
  ended: Promise<number>;
  parts: Blob[];
}

/** Records with the web view's own recorder, on a phone as in a browser. */
@Injectable({ providedIn: 'root' })
export class VoiceRecorder {
  private readonly files = inject(Files);
  private running?: Running;

  /** Resolves when the microphone is open and records. */
  start(folder: string, name: string): Promise<void> {
    return reporting(async () => {
      this.abandon();
      await permit('microphone');
      const stream = await navigator.mediaDevices.getUserMedia({ audio: true });
      // From what every player reads to what every web view can write.
      const kinds = ['audio/mp4;codecs=mp4a.40.2', 'audio/mp4', 'audio/webm'];
      const mimeType = kinds.find((kind) => MediaRecorder.isTypeSupported(kind));
      const recorder = new MediaRecorder(stream, { mimeType, audioBitsPerSecond: 32000 });
      const parts: Blob[] = [];
      recorder.addEventListener('dataavailable', ({ data }) => parts.push(data));
      const ended = new Promise<number>((resolve) =>
        recorder.addEventListener('stop', () => resolve(performance.now())),
      );
      recorder.start();
      this.running = { recorder, file: { folder, name }, began: performance.now(), ended, parts };
    });
  }

  /** The file exists only from here on, so a recording that failed leaves none behind. */
  stop(): Promise<Recording> {
    return reporting(async () => {
      const { running } = this;
      if (!running) {
        throw { name: 'InvalidStateError', status: 0, message: 'Nothing is being recorded.' };
      }
      const { recorder, file, began, ended, parts } = running;
      if (recorder.state !== 'inactive') recorder.stop();
      const duration = ((await ended) - began) / 1000;
      this.abandon();
      const sound = new Blob(parts, { type: recorder.mimeType });
      if (!sound.size) throw { name: 'AbortError', status: 0, message: 'Nothing was recorded.' };
      await this.files.write(file.folder, file.name, sound);
      return { ...file, duration };
    });
  }

  /** Lets go of the microphone; what was recorded and not stopped is dropped. */
  private abandon(): void {
    this.running?.recorder.stream.getTracks().forEach((track) => track.stop());
    this.running = undefined;
  }
}
