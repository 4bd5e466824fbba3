/*
 * Taps through a list of one record whose sends stay pending until the test settles them by hand.
 * A second tap during a send must not start another, a send that gives nothing back opens no
 * dialog, and one that gives a message shows it until its button is tapped.
 */
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';

import { UnsentFiles } from '../media/unsent-files';
import { Navigation } from '../navigation/navigation';
import { SavedRecordList, type ListedRecord } from './saved-record-list';
import type { SuccessMessage } from './success-panel';

it('uploads one record at a time, and tells only of one that has arrived', async () => {
  vi.stubGlobal(
    'ResizeObserver',
    class {
      observe() {}
      disconnect() {}
    },
  );
  Object.assign(HTMLElement.prototype, { getScrollElement: async () => document.body });
  TestBed.configureTestingModule({
    providers: [
      { provide: Navigation, useValue: {} },
      { provide: UnsentFiles, useValue: { send: async () => {} } },
    ],
  });
  // Holds the resolver of each send not yet answered; `answer` takes the last, so a tap must have
  // started a send before it.
  const answers: ((success?: SuccessMessage) => void)[] = [];
  const act = vi.fn(() => new Promise<SuccessMessage | void>((resolve) => answers.push(resolve)));
  const row: ListedRecord = {
    key: 'task_1',
    face: { name: 'Sok shop' },
    left: [{ name: 'upload', caption: 'Upload', picture: 'upload', main: true }],
    right: [],
  };
  const fixture = TestBed.createComponent(SavedRecordList);
  const params = { heading: 'Saved', rows: [row], name: 'Tasks', picture: 'save', act };
  for (const [name, value] of Object.entries(params)) fixture.componentRef.setInput(name, value);
  const page = fixture.nativeElement as HTMLElement;
  const find = (name: string) =>
    [...page.querySelectorAll('button')].find(({ textContent }) => textContent.trim() === name);
  const tap = async (name: string) => {
    (await vi.waitUntil(() => find(name))).click();
    await fixture.whenStable();
  };
  const answer = async (success?: SuccessMessage) => {
    answers.pop()!(success);
    // Promise callbacks run before a timer, so what follows the resolved send is done before the
    // fixture is asked to settle.
    await new Promise((resolve) => setTimeout(resolve));
    await fixture.whenStable();
  };
  await tap('Upload');
  // The first send is still unanswered here, so `act` must not be called again.
  await tap('Upload');
  expect(act).toHaveBeenCalledExactlyOnceWith({ action: 'upload', row });
  await answer();
  expect(page.querySelector('[role=alertdialog]')).toBeNull();

  await tap('Upload');
  await answer({ title: 'Tasks', message: 'Sent', button: 'Fine' });
  await tap('Fine');
  expect(find('Fine')).toBeUndefined();
});
