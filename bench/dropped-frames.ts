import type { CDPSession, Page } from '@playwright/test';

/** Moves the page for four seconds and tells how many of a hundred frames were not ready in time. */
export async function droppedFrames(page: Page, move = scrollDown): Promise<number> {
  const cdp = await page.context().newCDPSession(page);
  // A dialog that still closes, and the garbage of all that was done before, would count as scrolling.
  await page.waitForTimeout(1000);
  await cdp.send('HeapProfiler.collectGarbage');
  const frames = page.evaluate(
    () =>
      new Promise<number[]>((resolve) => {
        const times: number[] = [];
        const note = (time: number) => {
          times.push(time);
          if (time - times[0] < 4000) requestAnimationFrame(note);
          else resolve(times);
        };
        requestAnimationFrame(note);
      }),
  );
  await move(cdp);
  const times = await frames;
  const wanted = ((times.at(-1)! - times[0]) * 60) / 1000;
  return Math.max(0, (1 - (times.length - 1) / wanted) * 100);
}

/** Through a long list. */
async function scrollDown(cdp: CDPSession): Promise<void> {
  await cdp.send('Input.synthesizeScrollGesture', {
    x: 180,
    y: 500,
    yDistance: -8000,
    speed: 1600,
    gestureSourceType: 'touch',
  });
}
