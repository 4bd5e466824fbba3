/*
 * Drives the player screen with a faked media element and checks which film follows when one ends.
 * The stubbed files turn a name into the address `film:name`, and the faked `play` strips the
 * prefix and adds the name to `played`. Each case starts the first film, works through its steps
 * and compares the joined names with the expected string.
 */
import { beforeEach, expect, it, vi } from 'vitest';

import { AppState } from '../core/state/app-state';
import type { DownloadedVideo } from '../records/training-video';
import { files, open, startPhone } from '../testing';
import { TrainingVideoPlayerScreen } from './training-video-player-screen';

/** The names of the films in the order in which they have begun. */
let played: string[];

beforeEach(async () => {
  await startPhone();
  played = [];
  vi.spyOn(files, 'exists').mockResolvedValue(true);
  vi.spyOn(files, 'address').mockImplementation(async (_folder, name) => `film:${name}`);
  // The element reports its data and its start by events, so the player's own handlers run as they
  // would with a real film.
  Object.assign(HTMLMediaElement.prototype, {
    load(this: HTMLMediaElement) {
      // The event comes in a later task, as loading does in a browser, and not at all once the
      // source has been removed.
      if (this.src) setTimeout(() => this.dispatchEvent(new Event('loadeddata')));
    },
    async play(this: HTMLMediaElement) {
      played.push(this.src.replace('film:', ''));
      this.dispatchEvent(new Event('play'));
    },
  });
});

/**
 * A count of 3 gives the films A, B and C under the keys `_0`, `_1` and `_2`.
 */
function put(count: number): void {
  const videos = Array.from({ length: count }, (_, i) => {
    const name = String.fromCharCode(65 + i);
    return [`_${i}`, { pk_i_id: i, s_name: name, file_video_name: name } as DownloadedVideo];
  });
  AppState.dataInfo = { videos_list: Object.fromEntries(videos) };
}

it.each([
  ['the next video, and the first after the last', 3, ['end', 'end', 'end'], 'ABCA'],
  ['the same one while it repeats', 3, ['repeat', 'end', 'end'], 'AAA'],
  ['the same one also with Autoplay', 3, ['repeat', 'Autoplay', 'end'], 'AA'],
  ['nothing without Autoplay', 3, ['Autoplay', 'end'], 'A'],
  ['the next one when Autoplay comes later', 3, ['Autoplay', 'end', 'Autoplay'], 'AB'],
  ['the same one when it repeats from then on', 3, ['Autoplay', 'end', 'repeat'], 'AA'],
  ['nothing after the only one', 1, ['end'], 'A'],
  ['the only one when it repeats', 1, ['end', 'repeat', 'end'], 'AAA'],
])('after the end plays %s', async (_what, count, steps, expected) => {
  put(count);
  const { page, settle, tap } = await open(TrainingVideoPlayerScreen, {});
  const film = page.querySelector('video')!;
  const rest = async () => {
    // Loading passes through promises and a timer, so the next step has to wait for both before
    // the page is settled.
    await new Promise((resolve) => setTimeout(resolve, 20));
    await settle();
  };
  await rest();
  await tap('play');
  for (const step of steps) {
    // Any step but `end` is the name of a control to tap. An end sends `pause` before `ended`, in
    // the order of a browser.
    if (step !== 'end') await tap(step);
    else for (const event of ['pause', 'ended']) film.dispatchEvent(new Event(event));
    await rest();
  }
  expect(played.join('')).toBe(expected);
});
