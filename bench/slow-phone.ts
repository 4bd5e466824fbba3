import './app-imports.ts';

import { chromium, type Locator, type Page } from '@playwright/test';

import { startApp } from '../e2e/world.ts';
import { findChromium } from '../tools/chromium.ts';
import { longestTask } from './longest-task.ts';
import { median } from './median.ts';
import type { Row } from './row.ts';

const SLOWDOWN = 4;
/** In ms; a task that lasts longer leaves taps and typing without an answer. */
const LONGEST_TASK = 100;
/** The same for a step that stores the user's work. */
export const LONGEST_SAVING = 50;

/** Opens the app of a representative of the big merchant who has all outlets, on a cheap phone. */
export async function onSlowPhone(measure: (page: Page) => Promise<Row[]>): Promise<Row[]> {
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
    await page.getByRole('button', { name: 'outlet list' }).click();
    await page.getByRole('button', { name: 'download' }).click();
    await page.getByRole('button', { name: 'proceed' }).click();
    await page.locator('app-outlet-row').first().waitFor({ timeout: 120_000 });
    // The store writes them after the list has opened.
    await page.waitForTimeout(3000);
    const cdp = await context.newCDPSession(page);
    await cdp.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN });
    return await measure(page);
  } finally {
    await browser.close();
  }
}

/** Collects how long each step holds up the page, over several rounds. */
export class Steps {
  private readonly page: Page;
  private readonly rounds = new Map<string, number[]>();

  constructor(page: Page) {
    this.page = page;
  }

  /** A tap on a place of the screen: to look for the button meanwhile would be work for the page, too. */
  async tap(name: string, target: Locator): Promise<void> {
    // It comes into sight, and nothing moves any more.
    await target.click({ trial: true });
    const { x, y, width, height } = (await target.boundingBox())!;
    await this.take(name, () => this.page.mouse.click(x + width / 2, y + height / 2));
  }

  async take(name: string, act: () => Promise<void>): Promise<void> {
    const times = this.rounds.get(name) ?? [];
    this.rounds.set(name, [...times, await longestTask(this.page, act)]);
  }

  /** Unfinished work is stored two seconds after its last change. */
  async rest(): Promise<void> {
    await this.take('storing it when the user rests', () => this.page.waitForTimeout(1000));
  }

  /** Some steps have a limit of their own, or none. */
  rows(about: string, limits: Record<string, number | undefined> = {}): Row[] {
    return [...this.rounds].map(([name, times]) => ({
      name: `${about}: ${name}`,
      value: median(times),
      unit: 'ms without a pause',
      limit: name in limits ? limits[name] : LONGEST_TASK,
    }));
  }
}
