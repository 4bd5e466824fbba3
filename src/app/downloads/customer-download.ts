import { inject, Injectable } from '@angular/core';

import { failureOf } from '../core/failure';
import { LanguageService } from '../core/labels/language-service';
import type { MapPoint } from '../core/map/map-marker';
import { Busy } from '../core/overlays/busy';
import { Dialogs } from '../core/overlays/dialogs';
import { markup, ownMarkup } from '../core/overlays/markup';
import type { Fields } from '../core/server/request';
import { refusal } from '../core/server/server-calls';
import { ServerClient, type ServerReply } from '../core/server/server-client';
import { AppState } from '../core/state/app-state';
import { hasVanSellerProfile } from '../records/employee-profile';
import { valuesOf, type Keyed } from '../records/keyed';
import type { Outlet } from '../records/places';
import { RecordDownload, requestLimit } from './record-download';
import { withWaitingWork } from './waiting-work';

/** Whose customers are wanted: those of a branch, or those around a point. */
export type CustomersWanted = { id_company_branch: string } | MapPoint;

/** Gets the outlets to which a van seller sells, or from which a payment comes. What goes wrong, the user is told. */
@Injectable({ providedIn: 'root' })
export class CustomerDownload {
  private readonly records = inject(RecordDownload);
  private readonly client = inject(ServerClient);
  private readonly busy = inject(Busy);
  private readonly dialogs = inject(Dialogs);
  private readonly language = inject(LanguageService);

  /** They replace the stored outlets. False: those are as before. */
  async download(wanted: CustomersWanted): Promise<boolean> {
    const isNew = await this.behindOverlay(() =>
      this.records.outlets((page_start) => {
        const isFirstNearby = page_start === 1 && 'lat' in wanted;
        return this.ask({ ...(isFirstNearby ? {} : { outlet_name: '' }), ...wanted, page_start });
      }),
    );
    return isNew === true;
  }

  /** Those whom the server finds by a text, the first page of them. Nothing is stored. */
  async find(outlet_name: string, { lat, lng }: MapPoint): Promise<Outlet[]> {
    const fields = { outlet_name, lat, lng, page_start: 1 };
    const reply = await this.behindOverlay(() => this.ask(fields));
    if (!(Number(reply?.['total_row']) > 0)) return [];
    return valuesOf(withWaitingWork(reply!['data_outlet'] as Keyed<Outlet>, AppState));
  }

  private async ask(fields: Fields): Promise<ServerReply> {
    const isVanSeller = hasVanSellerProfile(AppState.dataInfo?.employee_info);
    const event_post = isVanSeller ? 'api_getdata_outlet_pos' : 'api_getdata_outlet_offline';
    const operation = { event_post, fields, namedIn: 'address' } as const;
    const reply = await this.client.ask(operation, { limit: requestLimit });
    if (reply.success !== true) throw refusal;
    return reply;
  }

  private async behindOverlay<T>(work: () => Promise<T>): Promise<T | undefined> {
    try {
      return await this.busy.run(work);
    } catch (error) {
      const { msg_4, unable_to_download } = this.language.current();
      const failure = markup`${ownMarkup(msg_4)}<br/>(${failureOf(error).status})`;
      await this.dialogs.alert(error === refusal ? unable_to_download : failure);
      return undefined;
    }
  }
}
