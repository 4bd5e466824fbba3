/*
 * Opens the dialog with stored values, answers its choice fields in turn and taps a footer button.
 * A text as the expected result means that an alert stops the dialog, an object that it closes
 * with these picks.
 */
import { beforeEach, expect, it } from 'vitest';

import { dialogs, navigation, open, startPhone } from '../../testing';
import { ShelfAvailabilityDialog } from './shelf-availability-dialog';

beforeEach(startPhone);

it.each<[object, string[], string, object | string]>([
  [{}, [], 'done', 'Invalid OSS'],
  [{}, ['3'], 'done', 'Invalid OSA %'],
  [{}, ['2', '100'], 'done', { is_exit: 2, oss: '2', osa: '100' }],
  [{ value_oss: '3', value_osa: '45' }, [], 'done', { is_exit: 2, oss: '3', osa: '45' }],
  [{ value_oss: '', value_osa: '' }, ['2'], 'close', { is_exit: 1, oss: '2', osa: '' }],
])('from %j, after the picks %j, "%s" gives %j', async (data, picks, button, result) => {
  const { page, settle, tap } = await open(ShelfAvailabilityDialog, { data });
  const fields = [...page.querySelectorAll('button')];
  for (const [index, value] of picks.entries()) {
    // The answer has to be queued before the click that asks for it. The first pick goes to the
    // steps, the second to the percentage.
    dialogs.pick.mockResolvedValueOnce(value);
    fields[index].click();
    await settle();
  }
  await tap(button);
  if (typeof result === 'string') expect(dialogs.alert).toHaveBeenCalledExactlyOnceWith(result);
  else expect(navigation.close).toHaveBeenCalledExactlyOnceWith('ShelfAvailabilityDialog', result);
});
