import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { DEMO_TOKEN } from './access-token.ts';
import { answer, type Api } from './api.ts';
import { emptyMemory } from './call.ts';
import type { BookedExpense } from './expenses.ts';
import { buildMerchant, type Merchant, type MerchantOptions } from './merchant.ts';
import type { BookedPayment } from './payments.ts';
import { PICTURE_HOST } from './pictures-address.ts';
import { reportPage } from './report-pages.ts';
import type { ReceivedDelivery } from './received-deliveries.ts';
import type { ReceivedOutlet } from './received-outlets.ts';
import { received, type ReceivedRequest } from './received-request.ts';
import { readFields, type RequestFields } from './request-fields.ts';
import { resourceAt } from './resources.ts';
import type { ReceivedReview } from './review-uploads.ts';
import { send, type Resource } from './send.ts';
import type { ReceivedVisit } from './visits.ts';
import type { ReceivedRating } from './work-with-ratings.ts';

export interface DemoMerchantOptions extends MerchantOptions {
  /** 0 takes any free port. */
  port?: number;
  host?: string;
  /** Folder of the built app, served at "/". */
  appFolder?: string;
  /** The access token that calls must carry. */
  token?: string;
  /** The newest build of the app that the server knows; a higher one makes apps offer an update. */
  newestBuild?: string;
  /** Sends whole numbers as numbers and empty texts as null, as the servers of other merchants do. */
  sendsNumbers?: boolean;
}

export interface DemoMerchant {
  address: string;
  token: string;
  merchant: Merchant;
  /** Every call since the start, oldest first. */
  requests: ReceivedRequest[];
  /** The visits that the server has, in the order in which they first came. */
  visits(): ReceivedVisit[];
  /** The outlets of which apps have sent something, in the order in which they first did. */
  outlets(): ReceivedOutlet[];
  /** The expenses of the van sellers, in the order in which they came. */
  expenses(): BookedExpense[];
  /** The payments of outlets and the collections at depots, in the order in which they came. */
  payments(): BookedPayment[];
  /** The deliveries to outlets and depots, in the order in which they first came. */
  deliveries(): ReceivedDelivery[];
  /** How superiors have rated visits that they went along on. */
  ratings(): ReceivedRating[];
  /** What superiors have sent of the visits that they reviewed, in the order in which it first came. */
  reviews(): ReceivedReview[];
  close(): Promise<void>;
}

interface Site extends Api {
  appFolder: string | undefined;
  requests: ReceivedRequest[];
  sendsNumbers: boolean;
}

const NOTHING_HERE = { type: 'text/plain; charset=utf-8', content: 'There is nothing here.' };

/** Starts the server of a made-up merchant, for trying and testing the app. */
export async function startDemoMerchant(options: DemoMerchantOptions = {}): Promise<DemoMerchant> {
  const { port = 0, host = '127.0.0.1', token = DEMO_TOKEN, newestBuild = '259', now } = options;
  const site: Site = {
    merchant: buildMerchant(options),
    memory: emptyMemory(),
    token,
    newestBuild,
    now: () => now ?? new Date(),
    appFolder: options.appFolder,
    requests: [],
    sendsNumbers: options.sendsNumbers ?? false,
  };

  const server = createServer((request, response) => {
    respond(request, response, site).catch(() => {
      if (!response.headersSent) response.writeHead(500, { 'Content-Type': 'text/plain' });
      response.end('The server could not answer.');
    });
  });
  await new Promise<void>((resolve, reject) => {
    server.once('error', reject);
    server.listen(port, host, resolve);
  });
  const taken = (server.address() as AddressInfo).port;
  return {
    address: `http://${host === '0.0.0.0' ? 'localhost' : host}:${taken}/`,
    token,
    merchant: site.merchant,
    requests: site.requests,
    visits: () => [...site.memory.visits.values()],
    outlets: () => [...site.memory.outlets.values()],
    expenses: () => [...site.memory.expenses.values()],
    payments: () => [...site.memory.payments.values()],
    deliveries: () => [...site.memory.deliveries.values()],
    ratings: () => [...site.memory.ratings.values()],
    reviews: () => [...site.memory.reviews.values()],
    close: () =>
      new Promise((resolve, reject) => {
        server.close((error) => (error ? reject(error) : resolve()));
        server.closeAllConnections();
      }),
  };
}

async function respond(request: IncomingMessage, response: ServerResponse, site: Site) {
  response.setHeader('Access-Control-Allow-Origin', '*');
  const url = new URL(request.url ?? '/', PICTURE_HOST);
  if (request.method === 'OPTIONS') {
    response.writeHead(204, { 'Access-Control-Allow-Headers': '*' }).end();
  } else if (url.pathname === '/index.php') {
    const { status, ...page } = callPage(request, site, await readFields(request, url));
    await send(request, response, status, page);
  } else {
    const found = await resourceAt(site, site.appFolder, url.pathname);
    await send(request, response, found ? 200 : 404, found ?? NOTHING_HERE);
  }
}

function callPage(
  request: IncomingMessage,
  site: Site,
  fields: RequestFields,
): Resource & { status: number } {
  if (fields.text('page') === 'api_office') {
    const { status, html } = reportPage(site, fields);
    const username = status === 200 ? fields.text('username') : '';
    site.requests.push(received(fields, username, { success: status === 200 }));
    return { status, type: 'text/html; charset=utf-8', content: html };
  }
  const { username, reply } = answer(site, fields);
  site.requests.push(received(fields, username, reply));
  const written = JSON.stringify(reply, site.sendsNumbers ? numberOrNull : undefined);
  const content = written.replaceAll(PICTURE_HOST, `http://${hostOf(request)}`);
  return { status: 200, type: 'application/json; charset=utf-8', content };
}

/** What a server sends that does not turn all it has stored into texts. */
function numberOrNull(_member: string, value: unknown): unknown {
  if (value === '') return null;
  return typeof value === 'string' && /^(0|[1-9]\d{0,14})$/.test(value) ? Number(value) : value;
}

/** The name by which the caller reaches the server. */
function hostOf(request: IncomingMessage): string {
  const named = request.headers.host ?? '';
  return /^[\w.:[\]-]+$/.test(named) ? named : `127.0.0.1:${request.socket.localPort}`;
}
