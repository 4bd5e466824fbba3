import { describe, expect, it } from 'vitest';
import { reporting } from './plain-failure';

describe('failures of phone services', () => {
  it.each([
    [
      Object.assign(new Error('No answer from https://api.test/?password=x at all'), {
        code: 'E-8',
      }),
      { name: 'E-8', status: 0, message: 'No answer from … at all' },
    ],
    [
      new DOMException('Permission denied', 'NotAllowedError'),
      { name: 'NotAllowedError', status: 0, message: 'Permission denied' },
    ],
    ['refused', { name: '', status: 0, message: 'refused' }],
    [undefined, { name: '', status: 0, message: '' }],
  ])('turns %s into a plain record without addresses', async (thrown, failure) => {
    const failing = reporting(() => {
      throw thrown;
    });
    // As JSON, because that is how the alerts show it.
    const shown = await failing.catch((error: unknown) => JSON.stringify(error));
    expect(JSON.parse(shown as string)).toEqual(failure);
  });
});
