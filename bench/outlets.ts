/**
 * How the outlet list feels on a cheap phone with 5,000 outlets. A task that holds the main thread for long
 * leaves taps and typing without an answer; the processor is slowed four times.
 */
import './app-imports.ts';

import { type BrowserContext, chromium, type Page } from '@playwright/test';

import { startApp } from '../e2e/world.ts';
import { findChromium } from '../tools/chromium.ts';
import { longestTask } from './longest-task.ts';
import { median } from './median.ts';
import type { Row } from './row.ts';

const ROUNDS = 5;
const SLOWDOWN = 4;
const LONGEST_TASK = 100;
/** One frame in twenty. */
const MOST_DROPPED = 5;

/** Measured without a limit. */
const map = 'opening the map';

export async function measureOutlets(): Promise<Row[]> {
  const browser = await chromium.launch({ executablePath: findChromium() });
  const context = await browser.newContext({
    viewport: { width: 360, height: 740 },
    deviceScaleFactor: 2,
    hasTouch: true,
  });
  try {
    const { page } = await startApp(context, {
      signedIn: 'rep',
      merchant: { size: 'big' },
      position: { latitude: 11.5564, longitude: 104.9282 },
    });
    await downloadAll(page);
    return await measure(context, page);
  } finally {
    await browser.close();
  }
}

async function downloadAll(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'outlet list' }).click();
  await page.getByRole('button', { name: 'download' }).click();
  await page.getByRole('button', { name: 'proceed' }).click();
  await page.locator('app-outlet-row').first().waitFor({ timeout: 120_000 });
  // The store writes them after the list has opened.
  await page.waitForTimeout(3000);
}

async function measure(context: BrowserContext, page: Page): Promise<Row[]> {
  const cdp = await context.newCDPSession(page);
  await cdp.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN });
  const rounds: Record<string, number[]> = {};
  const task = async (name: string, act: () => Promise<void>) => {
    (rounds[name] ??= []).push(await longestTask(page, act));
  };
  const row = page.locator('app-outlet-row').first();
  const search = page.getByRole('searchbox');
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  for (let round = 0; round < ROUNDS; round++) {
    await page.reload();
    await button('Menu').waitFor();
    await page.waitForTimeout(3000);
    await task('the first opening after a start', () => button('outlet list').click());
    await row.waitFor();
    await button('return').click();
    await task('opening the list', () => button('outlet list').click());
    await row.waitFor();
    await button('search').click();
    await task('typing one letter in the search', () => search.press('s'));
    await search.fill('');
    await page.waitForTimeout(500);
    await task('sorting by distance', () => button('GPS').click());
    await task(map, () => button('Map').click());
  }
  await button('List').click();
  const scrolling = () =>
    cdp.send('Input.synthesizeScrollGesture', {
      x: 180,
      y: 500,
      yDistance: -8000,
      speed: 1600,
      gestureSourceType: 'touch',
    });
  const dropped = await droppedFrames(page, scrolling);
  return [
    ...Object.entries(rounds).map(([name, times]) => ({
      name: `5,000 outlets: ${name}`,
      value: median(times),
      unit: 'ms without a pause',
      limit: name === map ? undefined : LONGEST_TASK,
    })),
    {
      name: '5,000 outlets: scrolling drops',
      value: dropped,
      unit: '% of the frames',
      limit: MOST_DROPPED,
    },
  ];
}

/** How many of a hundred frames were not ready in time. */
async function droppedFrames(page: Page, move: () => Promise<unknown>): Promise<number> {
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
  await move();
  const times = await frames;
  const wanted = ((times.at(-1)! - times[0]) * 60) / 1000;
  return Math.max(0, (1 - (times.length - 1) / wanted) * 100);
}
