import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';

import { Navigation } from '../../core/navigation/navigation';
import { Dialogs } from '../../core/overlays/dialogs';
import { ShelfAvailabilityDialog } from './shelf-availability-dialog';

it.each<[object, string[], string, object | string]>([
  [{}, [], 'done', 'Invalid OSS'],
  [{}, ['3'], 'done', 'Invalid OSA %'],
  [{}, ['2', '100'], 'done', { is_exit: 2, oss: '2', osa: '100' }],
  [{ value_oss: '3', value_osa: '45' }, [], 'done', { is_exit: 2, oss: '3', osa: '45' }],
  [{ value_oss: '', value_osa: '' }, ['2'], 'close', { is_exit: 1, oss: '2', osa: '' }],
])('from %j, after the picks %j, "%s" gives %j', async (data, picks, button, result) => {
  const close = vi.fn();
  const alert = vi.fn();
  const pick = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      { provide: Navigation, useValue: { close } },
      { provide: Dialogs, useValue: { alert, pick } },
    ],
  });
  const fixture = TestBed.createComponent(ShelfAvailabilityDialog);
  fixture.componentRef.setInput('data', data);
  await fixture.whenStable();
  const buttons = [...(fixture.nativeElement as HTMLElement).querySelectorAll('button')];
  for (const [index, value] of picks.entries()) {
    pick.mockResolvedValueOnce(value);
    buttons[index].click();
    await fixture.whenStable();
  }
  buttons.find(({ textContent }) => textContent.trim() === button)!.click();
  if (typeof result === 'string') expect(alert).toHaveBeenCalledExactlyOnceWith(result);
  else expect(close).toHaveBeenCalledExactlyOnceWith('ShelfAvailabilityDialog', result);
});
