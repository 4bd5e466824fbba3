// Prints how the app does on a cheap phone that works for a big merchant. The processor is slowed four
// times, and each figure stands beside what it is measured against. Limits in ms are those of a machine on
// which an empty Ionic page answers after 300 ms; on a slower or a quicker one they grow or shrink with it.
import './app-imports.ts';

import { type BrowserContext, chromium, type Page } from '@playwright/test';
import { execSync } from 'node:child_process';

import { startDemoMerchant } from '../demo-merchant/demo-merchant.ts';
import { findChromium } from '../tools/chromium.ts';
import { storeOfBigPhone } from './big-phone.ts';
import { measureCustomers } from './customers.ts';
import { measureDeliveries } from './deliveries.ts';
import { longestTask } from './longest-task.ts';
import { median } from './median.ts';
import { measureOutletForm } from './outlet-form.ts';
import { measureOutlets } from './outlets.ts';
import { measurePayments } from './payments.ts';
import { measureReviews, outletsToReview } from './reviews.ts';
import type { Row } from './row.ts';
import { measureSchemes } from './schemes.ts';
import { scriptSize } from './script-size.ts';
import { LONGEST_SAVING, onSlowPhone, Steps } from './slow-phone.ts';
import { measureVanSale, savedSales } from './van-sale.ts';
import { measureVisit } from './visit.ts';

const ROUNDS = 9;
/** The start varies more than all else. */
const STARTS = 21;
const EMPTY_PAGE_MILLISECONDS = 300;

declare global {
  /** Of the page "saving": each changes one record and saves it. */
  var saving: Record<'outlet' | 'visit' | 'review' | 'sale', () => void> | undefined;
}

// npm run bench visit payments: measures only these groups, and the start, by which the limits go.
const asked = process.argv.slice(2);
// First, while this process holds no big merchant that slows every new object down.
const schemes = isWanted('schemes') ? await measureSchemes() : [];
const [app, emptyPage, savingPage] = ['', 'empty', 'saving'].map(build);
const browser = await chromium.launch({ executablePath: findChromium() });
const stored = await storeOfBigPhone(browser, 'rep');
const start = await measureStart();
const groups: Record<string, () => Row[] | Promise<Row[]>> = {
  schemes: () => schemes,
  scripts: measureScripts,
  saving: measureSaving,
  'saved-visits': measureSavedVisits,
  'outlet-form': async () => measureOutletForm(await openSlowPage(app)),
  customers: async () => measureCustomers(await openSlowPage(app, await storeOfVanSeller())),
  payments: async () => measurePayments(await openSlowPage(app)),
  deliveries: async () =>
    measureDeliveries(await openSlowPage(app, await storeOfBigPhone(browser, 'driver'))),
  'van-sale': async () =>
    measureVanSale(await openSlowPage(app, { ...(await storeOfVanSeller()), ...savedSales() })),
  reviews: async () =>
    measureReviews(
      await openSlowPage(app, { ...(await storeOfBigPhone(browser, 'sup')), ...outletsToReview() }),
    ),
  outlets: () => onSlowPhone(measureOutlets),
  visit: () => onSlowPhone(measureVisit),
};
print(start.rows);
for (const [name, measure] of Object.entries(groups)) {
  if (!isWanted(name)) continue;
  try {
    print(await measure());
  } catch (error) {
    // The figures of the others are worth having.
    console.error(name, error);
    process.exitCode = 1;
  }
  // A slowed page takes most of a core as long as it is open.
  for (const context of browser.contexts()) await context.close();
}
await browser.close();
process.exit();

function print(rows: readonly Row[]): void {
  console.table(
    Object.fromEntries(
      rows.map(({ name, value, unit, limit }) => [
        name,
        { measured: rounded(value), unit, 'at most': limit ? rounded(limitHere(limit, unit)) : '' },
      ]),
    ),
  );
}

function isWanted(group: string): boolean {
  return !asked.length || asked.includes(group);
}

function storeOfVanSeller() {
  return storeOfBigPhone(browser, 'van');
}

function limitHere(limit: number, unit: string): number {
  return unit.startsWith('ms') ? (limit * start.emptyPage) / EMPTY_PAGE_MILLISECONDS : limit;
}

function rounded(value: number): number {
  return Number(value.toPrecision(3));
}

/** Builds the app, or a page of the folder "pages" in the same way; gives the folder of the result. */
function build(page: string): string {
  const folder = page ? `dist/bench/${page}` : 'dist/web';
  const other = `--browser bench/pages/${page}.ts --ts-config bench/pages/tsconfig.json`;
  const command = `ng build --output-path ${folder} ${page && other}`;
  execSync(command, { stdio: ['ignore', 'ignore', 'inherit'] });
  return `${folder}/browser`;
}

async function measureStart(): Promise<{ emptyPage: number; rows: Row[] }> {
  const home = await openPhone(app);
  const empty = await openPhone(emptyPage);
  const times: [number[], number[]] = [[], []];
  // In turn, so that neither has the quieter machine.
  for (let round = 0; round < STARTS; round++) {
    times[0].push(await home.timeToFirstTap());
    times[1].push(await empty.timeToFirstTap());
  }
  const [ours, theirs] = times.map(median);
  const rows = [
    { name: 'the home screen answers a tap', value: ours, unit: 'ms after the start' },
    { name: 'an empty Ionic page does', value: theirs, unit: 'ms after the start' },
    { name: 'so the app takes', value: ours / theirs, unit: 'times as long', limit: 1.6 },
  ];
  return { emptyPage: theirs, rows };
}

function measureScripts(): Row[] {
  const unit = 'kB, compressed';
  const signIn = scriptSize(app, ['StartupScreen', 'SignInScreen']);
  return [
    { name: 'scripts of the sign-in screen', value: signIn, unit, limit: 250 },
    { name: 'scripts of an empty Ionic page', value: scriptSize(emptyPage), unit },
  ];
}

async function measureSaving(): Promise<Row[]> {
  const page = await openSlowPage(savingPage);
  await page.waitForFunction(() => globalThis.saving);
  const works = {
    outlet: 'saving one outlet of 5,000',
    visit: 'saving one visit of 200',
    review: 'saving a reviewed visit with all that belongs to it',
    sale: 'saving a van sale in the same way',
  } as const;
  const rows: Row[] = [];
  for (const [work, name] of Object.entries(works) as [keyof typeof works, string][]) {
    const times: number[] = [];
    for (let round = 0; round < ROUNDS; round++) {
      times.push(
        await longestTask(page, () => page.evaluate((work) => globalThis.saving![work](), work)),
      );
    }
    rows.push({ name, value: median(times), unit: 'ms without a pause', limit: LONGEST_SAVING });
  }
  return rows;
}

async function measureSavedVisits(): Promise<Row[]> {
  const page = await openSlowPage(app);
  await page.getByRole('button', { name: 'upload' }).click();
  const steps = new Steps(page);
  const row = page.locator('app-saved-record-row').first();
  for (let round = 0; round < ROUNDS; round++) {
    await steps.tap('opening them', page.getByRole('button', { name: 'saved task' }));
    await row.getByRole('button', { name: 'Options' }).click();
    await steps.tap('opening one', row.getByRole('button', { name: 'detail' }));
    await page.getByRole('button', { name: 'close', exact: true }).click();
    await row.waitFor();
    await page
      .locator('page-upload-task')
      .getByRole('button', { name: 'return', exact: true })
      .click();
  }
  return steps.rows('200 saved visits');
}

/** A phone whose store is full, with one of the built pages on it. */
async function openPhone(appFolder: string, store = stored) {
  const { address } = await startDemoMerchant({ appFolder });
  const context = await browser.newContext({ viewport: { width: 360, height: 740 } });
  // The store takes this over when it is made; the measured pages must not carry it.
  const first = await context.newPage();
  await first.addInitScript((stored) => void (globalThis.velmoraWorld = { stored }), store);
  await first.goto(address);
  await first.waitForFunction(
    () => globalThis.saving ?? document.querySelector('[aria-label="Menu"]'),
  );
  await first.close();
  return { context, address, timeToFirstTap: () => timeToFirstTap(context, address) };
}

async function openSlowPage(folder: string, store = stored): Promise<Page> {
  const { context, address } = await openPhone(folder, store);
  const page = await context.newPage();
  await slowDown(page);
  await page.goto(address);
  return page;
}

async function timeToFirstTap(context: BrowserContext, address: string): Promise<number> {
  const page = await context.newPage();
  await slowDown(page);
  await page.addInitScript(tapMenu);
  // Until then the page before is still being closed, and takes its part of the machine.
  await page.waitForTimeout(700);
  // Asking the page instead would hold it up: each question brings a large script along.
  const answer = page.waitForEvent('console', (line) => line.text().startsWith('answered at'));
  await page.goto(address);
  const time = await (await answer).args()[1].jsonValue();
  await page.close();
  return time as number;
}

/** Taps the menu button in the first frame that shows it, and tells when the next frame is shown. */
function tapMenu(): void {
  requestAnimationFrame(() => {
    const button = document.querySelector<HTMLElement>('[aria-label="Menu"]');
    if (!button?.checkVisibility({ opacityProperty: true })) return tapMenu();
    const { x, y } = button.getBoundingClientRect();
    if (!button.contains(document.elementFromPoint(x + 5, y + 5))) return tapMenu();
    button.click();
    requestAnimationFrame(() => setTimeout(() => console.log('answered at', performance.now())));
  });
}

async function slowDown(page: Page): Promise<void> {
  const session = await page.context().newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: 4 });
}
