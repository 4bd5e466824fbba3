import type { Page } from '@playwright/test';

const clocks = new WeakMap<Page, number>();

/**
 * Types codes as a scanner does that works as a keyboard: all keys come at once, and each says when it was typed. So
 * no busy machine stretches a code. `delay` is the time of one character in ms; without `hasEnter` a pause ends a code.
 */
export async function scan(
  page: Page,
  codes: readonly string[],
  { delay = 1, hasEnter = true } = {},
): Promise<void> {
  const phone = await page.context().newCDPSession(page);
  // Later than anything before.
  let time = Math.max(Date.now(), clocks.get(page) ?? 0) + 1000;
  const keys: Promise<unknown>[] = [];
  const press = (key: string, text: string) => {
    time += delay;
    const event = { key, text, windowsVirtualKeyCode: text.charCodeAt(0), timestamp: time / 1000 };
    keys.push(phone.send('Input.dispatchKeyEvent', { type: 'keyDown', ...event }));
    keys.push(phone.send('Input.dispatchKeyEvent', { type: 'keyUp', ...event }));
  };
  for (const code of codes) {
    for (const character of code) press(character, character);
    if (hasEnter) press('Enter', '\r');
    else time += 60;
  }
  await Promise.all(keys);
  clocks.set(page, time);
  await phone.detach();
}
