import { inject, Injectable } from '@angular/core';

import { failureOf, type Failure } from '../core/failure';
import { LanguageService } from '../core/labels/language-service';
import { Dialogs } from '../core/overlays/dialogs';
import { markup, ownMarkup, type Markup } from '../core/overlays/markup';
import type { Fields } from '../core/server/request';
import { refusalText } from '../core/server/server-calls';
import { isAccepted, ServerClient, type ServerReply } from '../core/server/server-client';
import { AppState } from '../core/state/app-state';
import { Store } from '../core/store/store';
import type { Keyed } from '../records/keyed';
import { outletKey, type Outlet } from '../records/places';
import type { DataSetMember, StoredDataSet } from '../records/stored-data-set';
import { MerchantSettingsDownload } from './merchant-settings-download';
import { downloadPages } from './paged-download';
import { downlinePlans, ownPlan, planEntries } from './route-plans';
import { withWaitingWork } from './waiting-work';

/** What a route-plan download asks for. */
export interface PlanWanted {
  /** "YYYY-MM-DD", or empty. */
  date: string;
  /** The `pk_i_id` of an employee below the user; "0" for the user. */
  downline_id: string;
  /** 1: a route plan; 3: the depots to collect money from. */
  s_task_for: number;
}

/** Each request ends after this time, so that a silent server does not hold the user up. */
export const requestLimit = 60_000;

/**
 * Downloads outlets and route plans into the data set. The answer is false when nothing new is there, and
 * then the user has been told why.
 */
@Injectable({ providedIn: 'root' })
export class RecordDownload {
  private readonly client = inject(ServerClient);
  private readonly dialogs = inject(Dialogs);
  private readonly language = inject(LanguageService);
  private readonly store = inject(Store);
  private readonly settings = inject(MerchantSettingsDownload);

  /** The outlets of a visit day, or of "all". The old ones go only when all pages are there. */
  download_outlet(day: string, progress: (part: number) => void): Promise<boolean> {
    return this.finish(
      async () => {
        this.keep({ outlet_day_id: day });
        const isNew = await this.outlets((page) => this.outletPage(page, day), progress);
        if (!isNew) return false;
        AppState.total_new_and_updated_outlet = 0;
        this.store.save('total_new_and_updated_outlet');
        return true;
      },
      ({ status }) => markup`${this.noConnection()}<br/>${status}`,
    );
  }

  download_task(wanted: PlanWanted): Promise<boolean> {
    return this.finish(
      () => this.plan(wanted),
      ({ status }) => markup`${this.noConnection()} (${status})`,
    );
  }

  /**
   * Replaces the stored outlets by those of all pages that `ask` gives. False when a page was refused: what lies
   * in the store is then as before, but for the merchant's settings.
   */
  async outlets(
    ask: (page: number) => Promise<ServerReply | undefined>,
    progress?: (part: number) => void,
  ): Promise<boolean> {
    const load = async (page: number) => {
      const reply = await ask(page);
      if (page === 1) this.settings.keepSettings(reply);
      return (
        reply && {
          records: reply['data_outlet'] as Keyed<Outlet>,
          pages: page === 1 ? reply['total_page'] : undefined,
        }
      );
    };
    const outlets = await downloadPages(load, ({ pk_i_id }) => outletKey(pk_i_id), progress);
    if (!outlets) return false;
    this.keep({ data_outlet: withWaitingWork(outlets, AppState) });
    return true;
  }

  /** Whatever a download breaks off with, the user is told. */
  private async finish(
    download: () => Promise<boolean>,
    failure: (failure: Failure) => Markup,
  ): Promise<boolean> {
    try {
      return await download();
    } catch (error) {
      await this.dialogs.alert(failure(failureOf(error)));
      return false;
    }
  }

  private async plan({ date, downline_id, s_task_for }: PlanWanted): Promise<boolean> {
    const fields = {
      version: AppState.version_app_number,
      downline_id,
      s_task_for,
      ...(date ? { date_from: date, date_to: date } : {}),
    };
    const reply = await this.send('my_task', fields, isAccepted);
    if (!reply) return false;
    const { data } = reply;
    const isDownline = Number.parseInt(downline_id, 10) > 0;
    this.settings.keepSettings(reply);
    if (isDownline && s_task_for === 1) {
      const stored = AppState.dataInfo?.downline_task_list;
      this.keep({ downline_task_list: downlinePlans(stored, downline_id, data) });
    } else if (!isDownline && s_task_for === 1) {
      this.keep({ mytask_list: ownPlan(data, AppState.checkedTask) });
    } else if (!isDownline && s_task_for === 3) {
      this.keep({ routePlanReceivePaymentDepo: planEntries(data) });
    }
    return true;
  }

  private outletPage(page: number, place_day_id: string): Promise<ServerReply | undefined> {
    const fields: Fields =
      page === 1 ? { place_day_id, page_start: page } : { page_start: page, place_day_id };
    return this.send('outlet_offline', fields, ({ success }) => success === true);
  }

  /** Gives the accepted reply; after a refusal there is none, and the user has been told. */
  private async send(
    frmPage: string,
    fields: Fields,
    accepts: (reply: ServerReply) => boolean,
  ): Promise<ServerReply | undefined> {
    const { data_login } = AppState;
    if (!data_login) return undefined;
    const operation = { event_post: 'api_getdata', frmPage, fields };
    const reply = await this.client.ask(operation, { login: data_login, limit: requestLimit });
    if (accepts(reply)) return reply;
    const failure = () => this.language.current().unable_to_download;
    await this.dialogs.alert(refusalText({ failure }, reply));
    return undefined;
  }

  private noConnection(): Markup {
    return ownMarkup(this.language.current().msg_4);
  }

  private keep(members: StoredDataSet): void {
    const set = (AppState.dataInfo ??= {});
    Object.assign(set, members);
    for (const member of Object.keys(members) as DataSetMember[]) {
      this.store.save('dataInfo', member);
    }
  }
}
