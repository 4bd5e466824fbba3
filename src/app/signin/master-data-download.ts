import { inject, Injectable } from '@angular/core';

import { failureOf, type Failure } from '../core/failure';
import { LanguageService } from '../core/labels/language-service';
import type { Fields } from '../core/server/request';
import { ServerCalls } from '../core/server/server-calls';
import { isAccepted, ServerClient, type ServerReply } from '../core/server/server-client';
import { AppState } from '../core/state/app-state';
import { entries, type Keyed, type PlainRecord } from '../records/keyed';
import type { LoginRecord } from '../records/login-record';
import type { DataSetMember, StoredDataSet } from '../records/stored-data-set';
import { masterDataSteps, type MasterDataStep } from './master-data-steps';

/** Why the download ended before its last step. */
export interface DownloadProblem {
  text: string;
  /** The screen does not wait until the user has read it. */
  leavesAtOnce?: boolean;
}

const opening = 'Sorry, unable to login. Please check your internet connection.';
const stepLimit = 60_000;

/** Fills a data set by one request after another; a step that fails ends the chain. */
@Injectable({ providedIn: 'root' })
export class MasterDataDownload {
  private readonly client = inject(ServerClient);
  private readonly calls = inject(ServerCalls);
  private readonly language = inject(LanguageService);

  /**
   * Writes each step's members into the set when it has succeeded. Progress goes from 0 to 1. When it is no longer
   * wanted, the set stays as it is by then.
   */
  async fill(
    set: StoredDataSet,
    login: LoginRecord,
    progress: (part: number) => void,
    isWanted: () => boolean,
  ): Promise<DownloadProblem | undefined> {
    for (const [index, step] of masterDataSteps.entries()) {
      const report = (part: number) => progress((index + part) / masterDataSteps.length);
      report(0);
      const load: Load = (page) => this.load({ ...step, ...page }, login, index);
      try {
        const result = await (step.page === 'product' ? loadProducts(load, report) : load());
        if (!isWanted()) return undefined;
        if ('text' in result) return { ...result, leavesAtOnce: index === 1 };
        if (index === 0) set.data_login = login;
        writeMembers(set, step, result.reply);
      } catch (error) {
        // An answer of a kind that nobody has foreseen.
        return { text: failureText(failureOf(error), index, step) };
      }
    }
    progress(1);
    return undefined;
  }

  private async load(
    step: MasterDataStep & { fields?: Fields },
    login: LoginRecord,
    index: number,
  ): Promise<StepResult> {
    // The second request follows the first answer at once.
    if (index !== 1 && !(await this.calls.isConnected())) {
      return { text: this.language.current().msg_4 };
    }
    const operation = { event_post: 'api_getdata', frmPage: step.page, fields: step.fields };
    try {
      const reply = await this.client.ask(operation, { login, limit: stepLimit });
      const isSuccess = index < 2 ? isAccepted(reply) : reply.success === true;
      return isSuccess ? { reply } : { text: refusalText(step, index, reply) };
    } catch (error) {
      return { text: failureText(failureOf(error), index, step) };
    }
  }
}

type StepResult = { reply: ServerReply } | { text: string };
/** Runs the step's request; a page of products has fields and texts of its own. */
type Load = (
  page?: Partial<Pick<MasterDataStep, 'refusal' | 'tag'>> & { fields: Fields },
) => Promise<StepResult>;

/** The pages are collected apart: a chain that breaks off must not leave a cut product list behind. */
async function loadProducts(load: Load, progress: (part: number) => void): Promise<StepResult> {
  const fieldsOf = (page: number) => ({
    version_app_number: AppState.version_app_number,
    page_start: page,
  });
  const first = await load({ fields: fieldsOf(1) });
  if ('text' in first) return first;
  const products: Keyed = Object.fromEntries(entries(first.reply['data_product'] as Keyed));
  let pages = pageCount(first.reply);
  for (let page = 2; page <= pages; page++) {
    progress((page - 1) / pages);
    const next = await load({
      fields: fieldsOf(page),
      refusal: `can't get product next page ${page}`,
      tag: '#next_product',
    });
    if ('text' in next) return next;
    pages = pageCount(next.reply);
    const hasRows = Number(next.reply['count_row']) > 0 && page <= pages;
    if (hasRows) Object.assign(products, next.reply['data_product']);
  }
  return { reply: { ...first.reply, data_product: products } };
}

function pageCount(reply: ServerReply): number {
  return Number.parseInt(String(reply['total_page']), 10) || 0;
}

function writeMembers(
  set: StoredDataSet,
  { page, members }: MasterDataStep,
  reply: ServerReply,
): void {
  for (const entry of members) {
    const [member, field = member] = entry.split('=') as [DataSetMember, string?];
    const value = page === 'outlet_day_business' ? reKeyed(member, reply[field]) : reply[field];
    if (value === undefined) delete set[member];
    else Object.assign(set, { [member]: value });
  }
  if (page === 'product') set.current_using_brand = set.data_product;
}

/** The server lists the outlet days; the app looks them up by "_" and their id. */
function reKeyed(member: string, value: unknown): unknown {
  if (member !== 'outlet_day' && member !== 'outlet_day_full') return value;
  const days = entries(value as Keyed<{ id: string; name: string } & PlainRecord>);
  return Object.fromEntries(days.map(([, { id, name }]) => [`_${id}`, { id, code: name, name }]));
}

function refusalText({ refusal }: MasterDataStep, index: number, reply: ServerReply): string {
  const { message } = (reply['error'] ?? {}) as { message?: string };
  if (index === 0) return message || reply.message || refusal;
  return (index === 1 && reply.message) || refusal;
}

function failureText(
  { name, status }: Failure,
  index: number,
  { tag, gap = '<br/>' }: MasterDataStep,
): string {
  return index < 5
    ? `${opening} <br/>${name || status}<br/>${tag}`
    : `${opening}<br/>${status}${gap}${tag}`;
}
