import { inject, Injectable } from '@angular/core';

import { VanStockDownload } from '../downloads/van-stock-download';
import { LanguageService } from '../core/labels/language-service';
import { LocationGate } from '../core/location/location-gate';
import { Navigation } from '../core/navigation/navigation';
import type { Screens } from '../core/navigation/screens';
import { Dialogs } from '../core/overlays/dialogs';
import { withStatus } from '../core/server/server-calls';
import { AppState } from '../core/state/app-state';
import { login } from '../core/state/login';
import { Store } from '../core/store/store';
import { DeliveryDownload } from '../downloads/delivery-download';

/**
 * The downloads of the side menus. Those that bring data for the screen in front open it anew, and the
 * others open the screen that does the work.
 */
@Injectable({ providedIn: 'root' })
export class MenuDownloads {
  private readonly navigation = inject(Navigation);
  private readonly language = inject(LanguageService);
  private readonly dialogs = inject(Dialogs);
  private readonly store = inject(Store);
  private readonly locationGate = inject(LocationGate);
  private readonly deliveries = inject(DeliveryDownload);
  private readonly vanStock = inject(VanStockDownload);

  /** Downloads the master data again into the data set that is there. */
  refresh_data(): Promise<void> {
    AppState.is_show_menu_report_pos = 0;
    AppState.is_show_menu_upload_pos = 0;
    AppState.is_showing_option_delivery = 0;
    AppState.data_login = login();
    return this.navigation.root('MasterDataDownloadScreen', { is_refresh: 1 });
  }

  downloadOutletDelivery(): Promise<void> {
    return this.downloadDeliveries('outlets', 'OutletDeliveryListScreen');
  }

  downloadDepoDelivery(): Promise<void> {
    return this.downloadDeliveries('depots', 'DepotDeliveryListScreen');
  }

  async downloadStockInventory(): Promise<void> {
    const { msg_16, msg_24 } = this.language.current();
    const texts = { refusal: () => msg_24, failure: withStatus(msg_16) };
    if (await this.vanStock.download(texts)) await this.navigation.reopenTop('VanStockScreen');
  }

  download_outlet(): Promise<void> {
    return this.openForm({ is_dowload_outlet: 1 });
  }

  /** The user's own route plan. */
  download_my_task(): Promise<void> {
    AppState.temp_emp = {};
    return this.openForm({ is_download_task: 1, is_my_task: 1 });
  }

  /** The route plan of an employee below the user: the one whose plan is shown, or one to be chosen. */
  download_task(): Promise<void> {
    return this.openForm({ is_download_task: 1, is_my_task: 2 });
  }

  download_video(): Promise<void> {
    return this.navigation.push('VideoDownloadScreen');
  }

  /** Outlets to review are chosen on the map; those chosen before are given up for it. */
  async funDownloadOutletWorkReview(): Promise<void> {
    if (!(await this.locationGate.pass('full'))) return;
    const stored = await this.store.read('OutletListToCheckWorkReview').catch(() => unreadable);
    if (stored === unreadable) return;
    if (Object.keys(stored ?? {}).length > 0) {
      if (!(await this.dialogs.ask(this.language.current().msg_25))) return;
      AppState.OutletListToCheckWorkReview = {};
      this.store.save('OutletListToCheckWorkReview');
    }
    await this.navigation.root('ReviewOutletMapScreen');
  }

  /** An order of the old list may be delivered already: it must not open any more. */
  private downloadDeliveries(
    kind: 'outlets' | 'depots',
    list: 'OutletDeliveryListScreen' | 'DepotDeliveryListScreen',
  ): Promise<void> {
    return this.navigation.withoutTaps(async () => {
      const failure = withStatus(this.language.current().msg_16);
      if (await this.deliveries.download(kind, { failure })) await this.navigation.reopenTop(list);
    });
  }

  private openForm(
    wanted: Omit<Screens['DownloadFilterScreen']['params'], 'is_download'>,
  ): Promise<void> {
    return this.navigation.withLogin(() =>
      this.navigation.push('DownloadFilterScreen', { is_download: 1, ...wanted }),
    );
  }
}

const unreadable = Symbol();
