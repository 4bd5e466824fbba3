/*
 * Checks that a photo just taken in `PhotoAndVoice` outlives a new entry object from the form
 * around it. The real `PhotoBox` runs inside, with only the camera and the deletion of files
 * replaced.
 */
import { ChangeDetectionStrategy, Component, signal, viewChild } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';

import { MediaFiles } from './media-files';
import { PhotoAndVoice } from './photo-and-voice';
import { PhotoCapture } from './photo-capture';

const saved = {
  image_path: 'data/',
  image_name: '1.jpg',
  path_voice: 'data/',
  file_name_voice: '2.mp3',
  duration_voice: 4,
};
const taken = { folder: 'cache/', name: '3.jpg' };

@Component({
  imports: [PhotoAndVoice],
  template: `<app-photo-and-voice [entry]="entry()" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class Form {
  readonly entry = signal(saved);
  readonly media = viewChild.required(PhotoAndVoice);
}

it('keeps a new photo when the form makes its view of the entry anew', async () => {
  TestBed.configureTestingModule({
    providers: [
      { provide: MediaFiles, useValue: { discard: vi.fn(), discardFilesOf: vi.fn() } },
      {
        provide: PhotoCapture,
        useValue: {
          takePhoto: async () => taken,
          // The photo counts as not yet kept, so `keep` has to go through `keepPhoto`.
          isKept: () => false,
          keepPhoto: async () => taken,
        },
      },
    ],
  });
  const form = TestBed.createComponent(Form);
  await form.whenStable();
  (form.nativeElement as HTMLElement).querySelector<HTMLElement>('.photo')!.click();
  await form.whenStable();
  // The copy is another object with the same names. `PhotoBox` compares folder and name, so its
  // linked signal is not set back to `1.jpg`.
  form.componentInstance.entry.set({ ...saved });
  await form.whenStable();
  expect(await form.componentInstance.media().keep()).toEqual({
    ...saved,
    image_path: 'cache/',
    image_name: '3.jpg',
  });
});
