import { inject, Injectable } from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { LocationGate, noFixText } from '../core/location/location-gate';
import { Dialogs } from '../core/overlays/dialogs';
import { markup } from '../core/overlays/markup';
import { AppState } from '../core/state/app-state';
import type { CustomersWanted } from '../downloads/customer-download';
import { hasVanSellerProfile } from '../records/employee-profile';
import { isWholeOne } from '../records/flags';

/** Finds out whose customers a download brings: the branch's, or those around the phone. */
@Injectable({ providedIn: 'root' })
export class CustomerSource {
  private readonly gate = inject(LocationGate);
  private readonly dialogs = inject(Dialogs);
  private readonly language = inject(LanguageService);

  /** Undefined when the user has chosen nothing, or was told why there is no position. */
  async choose(): Promise<CustomersWanted | undefined> {
    const { employee_info, merchant_info, store } = AppState.dataInfo ?? {};
    const { store_id = '' } = employee_info ?? {};
    if (!hasVanSellerProfile(employee_info)) return { id_company_branch: store_id ?? '' };

    const { download, by, none_branch_assign } = this.language.current();
    const branch = store?.[`_${store_id}`];
    const ways = [
      { value: 'branch', text: branch ? `${branch.code} (${branch.name})` : none_branch_assign },
    ];
    if (isWholeOne(merchant_info?.isDownloadOutletPOSByDistance)) {
      ways.push({ value: 'distance', text: 'Distance' });
    }
    const way = isWholeOne(merchant_info?.isDownloadOutletPOSByBranch)
      ? await this.dialogs.pick(`${download} ${by}`, ways, { confirm: download })
      : 'distance';
    if (way === 'branch') return { id_company_branch: branch?.id ?? '' };
    return way === 'distance' ? this.position() : undefined;
  }

  private async position() {
    const point = await this.gate.locate('full', ({ message }) =>
      this.dialogs.alert(markup`${noFixText()}<br/>(${message})`),
    );
    return point ?? undefined;
  }
}
