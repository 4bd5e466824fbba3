import { inject, Injectable } from '@angular/core';

import { failureOf } from '../core/failure';
import { LanguageService } from '../core/labels/language-service';
import type { Fields } from '../core/server/request';
import { ServerCalls } from '../core/server/server-calls';
import { ServerClient, type ServerReply } from '../core/server/server-client';
import { AppState } from '../core/state/app-state';
import { numberOf } from '../core/text/numbers';
import { downloadPages } from '../downloads/paged-download';
import type { Keyed } from '../records/keyed';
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
    set.data_login = login;
    for (const [index, step] of masterDataSteps.entries()) {
      const report = (part: number) => progress((index + part) / masterDataSteps.length);
      report(0);
      try {
        const reply = await (step.paged
          ? this.pages(step, step.paged, login, report)
          : this.load(step, login));
        if (!isWanted()) return undefined;
        writeMembers(set, step, reply);
      } catch (error) {
        // Also an answer of a kind that nobody has foreseen.
        const { text = failureText(step, error) } = error as Partial<DownloadProblem>;
        return { text, leavesAtOnce: step.isImmediate };
      }
    }
    progress(1);
    return undefined;
  }

  /** Gives the accepted reply, or throws the problem. */
  private async load(
    step: MasterDataStep,
    login: LoginRecord,
    fields?: Fields,
  ): Promise<ServerReply> {
    const problem = (text: string): DownloadProblem => ({ text });
    if (!step.isImmediate && !(await this.calls.isConnected())) {
      throw problem(this.language.current().msg_4);
    }
    const operation = { event_post: 'api_getdata', frmPage: step.page, fields };
    const reply = await this.client
      .ask(operation, { login, limit: stepLimit })
      .catch((error) => Promise.reject(problem(failureText(step, error))));
    if (step.accepts(reply)) return reply;
    throw problem(step.reason?.(reply) || step.refusal);
  }

  /** The pages are collected apart: a chain that breaks off must not leave a cut product list behind. */
  private async pages(
    step: MasterDataStep,
    field: string,
    login: LoginRecord,
    progress: (part: number) => void,
  ): Promise<ServerReply> {
    let first: ServerReply | undefined;
    const loadPage = async (page: number) => {
      const next = { refusal: `${step.refusal} next page ${page}`, tag: `#next_${step.page}` };
      const reply = await this.load({ ...step, ...(first && next) }, login, {
        version_app_number: AppState.version_app_number,
        page_start: page,
      });
      const isBeyond = page > numberOf(reply['total_page']);
      const hasRows = !first || (Number(reply['count_row']) > 0 && !isBeyond);
      first ??= reply;
      const records = hasRows ? (reply[field] as Keyed) : {};
      return { records, pages: isBeyond ? page : reply['total_page'] };
    };
    const records = await downloadPages(loadPage, (_, key) => key, progress);
    return { ...first, [field]: records };
  }
}

function writeMembers(
  set: StoredDataSet,
  { members, convert = (value) => value }: MasterDataStep,
  reply: ServerReply,
): void {
  for (const entry of members) {
    const [member, field = member] = entry.split('=') as [DataSetMember, string?];
    const value = convert(reply[field], field);
    if (value === undefined) delete set[member];
    else Object.assign(set, { [member]: value });
  }
}

function failureText({ told, tag }: MasterDataStep, error: unknown): string {
  return `${opening}${told(failureOf(error))}${tag}`;
}
