import { TestBed, type ComponentFixture } from '@angular/core/testing';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';

import { Device } from '../../platform/device';
import { Files } from '../../platform/files';
import { SoundPlayer } from '../../platform/sound-player';
import { VoiceRecorder } from '../../platform/voice-recorder';
import { Dialogs } from '../overlays/dialogs';
import { MediaFiles } from './media-files';
import { VoiceNoteBox } from './voice-note-box';

/** Time passes for the recorder as it does for the view. */
const recorder = {
  began: 0,
  name: '',
  start: vi.fn(async (_folder: string, name: string) => {
    Object.assign(recorder, { began: Date.now(), name });
  }),
  stop: vi.fn(async () => {
    const duration = (Date.now() - recorder.began) / 1000 + 0.02;
    return { folder: 'cache/', name: recorder.name, duration };
  }),
};
const sound = {
  position: 0,
  end: () => {},
  onEnd: (listener: () => void) => (sound.end = listener),
  play: vi.fn(async () => {}),
  pause: vi.fn(),
  stop: vi.fn(),
  close: vi.fn(),
};
const dialogs = { alert: vi.fn(async () => {}), ask: vi.fn(async () => true) };
const media = { discard: vi.fn(async () => {}), discardFilesOf: vi.fn(async () => {}) };

let fixture: ComponentFixture<VoiceNoteBox>;
const view = () => fixture.nativeElement as HTMLElement;
const note = () => fixture.componentInstance.note();

async function pass(seconds = 0): Promise<void> {
  await vi.advanceTimersByTimeAsync(seconds * 1000);
  fixture.detectChanges();
}

async function tap(label: string): Promise<void> {
  view().querySelector<HTMLElement>(`[aria-label="${label}"]`)!.click();
  await pass();
}

beforeEach(() => {
  vi.useFakeTimers({ now: 1741305909123 });
  vi.clearAllMocks();
  TestBed.configureTestingModule({
    providers: [
      { provide: Device, useValue: { platform: 'Android' } },
      { provide: Files, useValue: { cacheFolder: 'cache/' } },
      { provide: VoiceRecorder, useValue: recorder },
      { provide: SoundPlayer, useValue: { open: async () => sound } },
      { provide: Dialogs, useValue: dialogs },
      { provide: MediaFiles, useValue: media },
    ],
  });
  fixture = TestBed.createComponent(VoiceNoteBox);
  fixture.detectChanges();
});

afterEach(() => vi.useRealTimers());

describe('a voice note', () => {
  it('is recorded until the stop button, and keeps its form open for so long', async () => {
    await tap('Record voice');
    expect(fixture.componentInstance.isRecording()).toBe(true);
    await pass(7.5);
    expect(view().textContent).toContain('00:07');
    await tap('Stop');
    expect(fixture.componentInstance.isRecording()).toBe(false);
    expect(note()).toEqual({
      path_voice: 'cache/',
      file_name_voice: expect.stringMatching(/^\d{13}\.mp3$/),
      duration_voice: 7,
    });
    expect(view().textContent).toContain('00:00/00:07');
  });

  it('ends by itself after a minute', async () => {
    await tap('Record voice');
    await pass(90);
    expect(note()?.duration_voice).toBe(60);
  });

  it.each(['start', 'stop'] as const)('is not there when the %s fails', async (step) => {
    recorder[step].mockRejectedValueOnce({ name: 'NotAllowedError' });
    await tap('Record voice');
    await pass(60);
    expect(note()).toBeUndefined();
    expect(dialogs.alert).toHaveBeenCalledExactlyOnceWith('Unable to record audio.');
    await tap('Record voice');
    expect(fixture.componentInstance.isRecording()).toBe(true);
    fixture.destroy();
    await vi.advanceTimersByTimeAsync(0);
  });

  it('is let go when its form is left while it is recorded', async () => {
    await tap('Record voice');
    fixture.destroy();
    await vi.advanceTimersByTimeAsync(0);
    expect(media.discard).toHaveBeenCalledWith({ folder: 'cache/', name: recorder.name });
  });

  it('plays, pauses, ends and is deleted after a question', async () => {
    const saved = { path_voice: 'cache/', file_name_voice: '1.mp3', duration_voice: 12 };
    fixture.componentRef.setInput('note', saved);
    fixture.detectChanges();
    await tap('Play');
    sound.position = 3.4;
    await pass(1);
    expect(view().textContent).toContain('00:03/00:12');
    await tap('Pause');
    await tap('Play');
    expect(sound.play).toHaveBeenCalledTimes(2);
    sound.end();
    await pass(1);
    expect(view().textContent).toContain('00:12/00:12');

    dialogs.ask.mockResolvedValueOnce(false);
    await tap('Delete');
    expect(note()).toEqual(saved);
    await tap('Delete');
    expect(note()).toBeUndefined();
    expect(media.discardFilesOf).toHaveBeenCalledExactlyOnceWith(saved);
    expect(sound.close).toHaveBeenCalled();
  });
});
