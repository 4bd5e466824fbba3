/**
 * Starts the built app in a world of the test's choice: a phone, and a merchant's server of its own.
 *
 *   const { page, requests, stored } = await startApp(context, {
 *     signedIn: 'rep',
 *     connection: '3g',
 *     stored: { dataLanguage: { using: 'km' } },
 *     answers: { change_password: { success: false, message: 'Too short' } },
 *   });
 *
 * All parts may be left out: the phone is then new and online, and the demo merchant answers. `change`
 * changes parts while the app runs. `page.reload()` starts the app again on the same phone.
 */
import type { Browser, BrowserContext, Page, Request } from '@playwright/test';

import { startDemoMerchant, type DemoMerchantOptions } from '../demo-merchant/demo-merchant.ts';
import type { BookedExpense } from '../demo-merchant/expenses.ts';
import type { BookedPayment } from '../demo-merchant/payments.ts';
import type { ReceivedDelivery } from '../demo-merchant/received-deliveries.ts';
import type { ReceivedOutlet } from '../demo-merchant/received-outlets.ts';
import type { ReceivedReview } from '../demo-merchant/review-uploads.ts';
import type { ReceivedVisit } from '../demo-merchant/visits.ts';
import type { ReceivedRating } from '../demo-merchant/work-with-ratings.ts';
import type { DebugWorld } from '../src/app/platform/pretended-phone.ts';
import { passwordOf, signIn } from './sign-in.ts';
import { storedValue } from './stored-value.ts';

/** The parts that are not listed here belong to the pretended phone: see `DebugWorld`. */
export interface World extends DebugWorld {
  /** The user name of a demo employee who has signed in on this phone before. */
  signedIn?: string;
  /**
   * What the server says to an operation, named by its `frmPage`, `event_post` or `action`. A function
   * gets the sent fields and may take its time; when it gives nothing the demo merchant answers.
   */
  answers?: Record<string, Answer | AnswerTo | undefined>;
  /** The time at which the app starts. It runs on from there, and `page.clock` moves it. */
  clock?: Date;
  /** Size and settings of the demo merchant, and how it writes its answers. */
  merchant?: Omit<DemoMerchantOptions, 'appFolder'>;
}

/**
 * JSON; or a number: an answer without content and with this HTTP status, 0 for a line that breaks; or
 * "silence": no answer ever comes.
 */
export type Answer = object | null | number | 'silence';

type AnswerTo = (fields: Fields) => MaybeNone | Promise<MaybeNone>;
type MaybeNone = Answer | undefined | void;

/** What was sent, in its order: first the fields of the address. A file is given by its name. */
export type Fields = Record<string, string>;

export interface RunningApp {
  page: Page;
  /** Every request to the server since the start, oldest first. The app also sends some of its own accord. */
  requests: { operation: string; fields: Fields }[];
  /** What was sent for one operation, once for each request. */
  sent(operation: string): Fields[];
  /** The visits that have arrived at the demo merchant, with their files. */
  visits(): ReceivedVisit[];
  /** The outlets of which something has arrived at the demo merchant: their records and photos. */
  outlets(): ReceivedOutlet[];
  /** The expenses that the demo merchant has booked. */
  expenses(): BookedExpense[];
  /** The payments and collections that the demo merchant has booked, with their photos. */
  payments(): BookedPayment[];
  /** The deliveries to outlets and depots that have arrived at the demo merchant, with their photos. */
  deliveries(): ReceivedDelivery[];
  /** The ratings of visits that have arrived at the demo merchant, with their voice notes. */
  ratings(): ReceivedRating[];
  /** The reviews that have arrived at the demo merchant, with their files. */
  reviews(): ReceivedReview[];
  /**
   * The value under a key of the app's store; undefined when there is none. What is not a user's work may be
   * written after the screen has changed: `expect.poll(() => stored(key))` waits for it.
   */
  stored(key: string): Promise<unknown>;
  change(parts: Omit<World, 'signedIn' | 'stored' | 'clock' | 'merchant'>): Promise<void>;
}

export const appFolder = process.env['APP_FOLDER'] ?? 'dist/web/browser';

export async function startApp(
  context: BrowserContext,
  { signedIn, answers = {}, clock, merchant, ...phone }: World = {},
): Promise<RunningApp> {
  const server = await startDemoMerchant({ now: clock, ...merchant, appFolder });
  context.once('close', () => void server.close());

  const requests: RunningApp['requests'] = [];
  await context.route('**/index.php?*', async (route, request) => {
    const fields = await fieldsOf(request);
    const { frmPage, event_post, frm, action = '' } = fields;
    const operation = frmPage || event_post || frm || action;
    requests.push({ operation, fields });
    const given = phone.connection === 'none' ? 0 : answers[operation];
    const answer = typeof given === 'function' ? await given(fields) : given;
    if (answer === undefined) return route.continue();
    if (answer === 'silence') return;
    if (answer === 0) return route.abort();
    return route.fulfill(typeof answer === 'number' ? { status: answer } : { json: answer });
  });

  if (signedIn) {
    const data_get_from_server = await dataSetOf(context.browser()!, signedIn, { clock, merchant });
    phone.stored = { data_get_from_server, ...phone.stored };
  }
  let start = await context.addInitScript(setPhone, phone);
  if (clock) await context.clock.install({ time: clock });
  const page = await context.newPage();
  await page.goto(server.address);

  return {
    page,
    requests,
    sent: (operation) =>
      requests.filter((request) => request.operation === operation).map(({ fields }) => fields),
    visits: () => server.visits(),
    outlets: () => server.outlets(),
    expenses: () => server.expenses(),
    payments: () => server.payments(),
    deliveries: () => server.deliveries(),
    ratings: () => server.ratings(),
    reviews: () => server.reviews(),
    stored: (key) => storedValue(page, key),
    async change({ answers: changed, ...parts }) {
      Object.assign(answers, changed);
      Object.assign(phone, parts);
      await start.dispose();
      start = await context.addInitScript(setPhone, phone);
      await page.evaluate(setPhone, parts);
    },
  };
}

function setPhone(parts: DebugWorld): void {
  globalThis.velmoraWorld = { ...globalThis.velmoraWorld, ...parts };
}

async function fieldsOf(request: Request): Promise<Fields> {
  const body = request.postDataBuffer();
  const headers = { 'Content-Type': request.headers()['content-type'] ?? '' };
  const posted = body && (await new Response(new Uint8Array(body), { headers }).formData());
  const sent = [...new URL(request.url()).searchParams, ...(posted ?? [])];
  return Object.fromEntries(
    sent.map(([name, value]) => [name, typeof value === 'string' ? value : value.name]),
  );
}

const dataSets = new Map<string, Promise<unknown>>();

/** The data set that a real sign-in leaves in the store; one sign-in serves all tests of a worker. */
function dataSetOf(browser: Browser, username: string, world: World): Promise<unknown> {
  const key = JSON.stringify([username, world]);
  const known = dataSets.get(key) ?? downloadDataSet(browser, username, world);
  dataSets.set(key, known);
  return known;
}

async function downloadDataSet(browser: Browser, username: string, world: World): Promise<unknown> {
  const context = await browser.newContext();
  const { page, stored } = await startApp(context, world);
  await signIn(page, username);
  await page.getByRole('button', { name: 'Menu' }).waitFor();
  const set = (await stored('data_get_from_server')) as { data_login: { password: string } };
  await context.close();
  set.data_login.password = passwordOf(username);
  return set;
}
