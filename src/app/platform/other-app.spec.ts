import { afterEach, beforeEach, expect, it, vi } from 'vitest';

import { answerOfOtherApp } from './other-app';

beforeEach(() => vi.useFakeTimers());
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

it('waits as long as the user stays in the other app, but not for one that the phone lacks', async () => {
  const asked = vi.fn();
  const ask = () => {
    asked();
    return new Promise<string>((resolve) => setTimeout(resolve, 60_000, 'photo'));
  };
  const missing = answerOfOtherApp(ask);
  const failure = expect(missing).rejects.toMatchObject({ name: 'NotFoundError' });
  await vi.waitFor(() => expect(asked).toHaveBeenCalledTimes(1));
  await vi.advanceTimersByTimeAsync(5000);
  await failure;

  const answer = answerOfOtherApp(ask);
  await vi.waitFor(() => expect(asked).toHaveBeenCalledTimes(2));
  vi.spyOn(document, 'hidden', 'get').mockReturnValue(true);
  document.dispatchEvent(new Event('visibilitychange'));
  await vi.advanceTimersByTimeAsync(60_000);
  expect(await answer).toBe('photo');
});
