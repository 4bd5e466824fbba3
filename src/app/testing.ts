/** A phone and the taps on it, for the specs of screens and dialogs. */
import 'fake-indexeddb/auto';
import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { vi } from 'vitest';

import { Navigation } from './core/navigation/navigation';
import { Busy } from './core/overlays/busy';
import { Dialogs } from './core/overlays/dialogs';
import { resetAppState } from './core/state/app-state';
import { Store } from './core/store/store';
import { Camera } from './platform/camera';
import { BrowserFiles, Files } from './platform/files';

export const dialogs = {
  alert: vi.fn(async (_message: unknown) => {}),
  ask: vi.fn(async (_message: unknown) => true),
  pick: vi.fn(),
};
export const navigation = {
  close: vi.fn(async (_name: string, _result?: unknown) => {}),
  modal: vi.fn(),
  pop: vi.fn(async () => {}),
};
export let files: BrowserFiles;
let pictures = 0;

export const namesOfFiles = async () => (await files.all()).map(({ name }) => name).sort();

/** Begins without files and with an empty state. The camera gives a new picture each time. */
export async function startPhone(): Promise<void> {
  vi.clearAllMocks();
  // What another file has made them do must not go on here: all specs share this one.
  for (const service of [dialogs, navigation]) {
    for (const call of Object.values(service)) call.mockReset();
  }
  vi.stubGlobal(
    'ResizeObserver',
    class {
      observe() {}
      disconnect() {}
    },
  );
  Object.assign(HTMLElement.prototype, {
    getScrollElement: async () => document.body,
  });
  resetAppState();
  files = new BrowserFiles();
  for (const { folder, name } of await files.all()) await files.remove(folder, name);
  const takePicture = async () => {
    const photo = { folder: 'cache/', name: `taken-${++pictures}.jpg` };
    await files.write(photo.folder, photo.name, new Blob(['photo']));
    return photo;
  };
  TestBed.configureTestingModule({
    providers: [
      { provide: Files, useValue: files },
      { provide: Camera, useValue: { takePicture } },
      { provide: Store, useValue: { read: async () => undefined } },
      { provide: Busy, useValue: { run: (work: () => unknown) => work() } },
      { provide: Dialogs, useValue: dialogs },
      { provide: Navigation, useValue: navigation },
    ],
  });
}

export interface OpenDialog {
  page: HTMLElement;
  /** Waits until the page shows what has changed. */
  settle(): Promise<void>;
  /** By what the button says, or its picture. */
  tap(name: string): Promise<void>;
  /** A tap that closes the dialog. */
  end(name: string): Promise<void>;
  photograph(): Promise<void>;
  has(name: string): boolean;
}

/** A screen that does something each time it comes to the front. */
interface Entered {
  ionViewWillEnter?(): void;
}

export async function open(dialog: Type<unknown>, params: object): Promise<OpenDialog> {
  const fixture = TestBed.createComponent(dialog);
  for (const [name, value] of Object.entries(params)) fixture.componentRef.setInput(name, value);
  (fixture.componentInstance as Entered).ionViewWillEnter?.();
  await fixture.whenStable();
  const page = fixture.nativeElement as HTMLElement;
  const find = (name: string) =>
    [...page.querySelectorAll<HTMLElement>('button, label')].find((part) =>
      [part.ariaLabel, part.querySelector('svg')?.ariaLabel, part.textContent.trim()].includes(
        name,
      ),
    );
  const settle = async () => void (await fixture.whenStable());
  const tap = async (name: string) => {
    (await vi.waitUntil(() => find(name))).click();
    await settle();
  };
  const photos = () => page.querySelectorAll('img[appStoredPhoto]').length;
  return {
    page,
    settle,
    tap,
    has: (name) => !!find(name),
    async end(name) {
      const before = navigation.close.mock.calls.length;
      await tap(name);
      await vi.waitUntil(() => navigation.close.mock.calls.length > before);
    },
    async photograph() {
      const before = photos();
      await tap('Take Photo');
      await vi.waitUntil(() => photos() > before);
    },
  };
}
