import {
  ChangeDetectionStrategy,
  Component,
  inject,
  input,
  type OnInit,
  signal,
} from '@angular/core';

import { failureOf } from '../core/failure';
import { logoName } from '../core/media/file-names';
import { Navigation } from '../core/navigation/navigation';
import { SideMenus } from '../core/navigation/side-menus';
import { Dialogs } from '../core/overlays/dialogs';
import { ReadAgain } from '../core/overlays/read-again';
import { AppState } from '../core/state/app-state';
import { restoreState } from '../core/store/restore-state';
import { Store } from '../core/store/store';
import { LoadingBox } from '../core/ui/loading-box';
import { UnfinishedWork } from '../core/unfinished-work';
import { Device } from '../platform/device';
import { FileTransfer } from '../platform/file-transfer';
import { Files } from '../platform/files';
import { Toast } from '../platform/toast';
import { homeOf, type StoredDataSet } from '../records/stored-data-set';
import { MasterDataDownload } from './master-data-download';

/**
 * Downloads the merchant's master data after a sign-in, or again into the existing data set, and opens
 * the home screen. The screen has no controls: a download that fails leads back to where it came from.
 */
@Component({
  selector: 'page-loadingdata',
  imports: [LoadingBox],
  templateUrl: './master-data-download-screen.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MasterDataDownloadScreen implements OnInit {
  /** The number 1 refreshes the existing set. */
  readonly is_refresh = input(0);

  private readonly navigation = inject(Navigation);
  private readonly download = inject(MasterDataDownload);
  private readonly store = inject(Store);
  private readonly unfinished = inject(UnfinishedWork);
  private readonly dialogs = inject(Dialogs);
  private readonly readAgain = inject(ReadAgain);
  private readonly device = inject(Device);
  private readonly files = inject(Files);
  private readonly transfer = inject(FileTransfer);
  private readonly toast = inject(Toast);

  protected readonly progress = signal(0);
  /** Who has left, or has signed out, is neither signed in again nor taken away from what was begun since. */
  private isLeft = false;

  constructor() {
    inject(SideMenus).switchTo();
  }

  ngOnInit(): void {
    void this.get_all();
  }

  ionViewWillLeave(): void {
    this.isLeft = true;
  }

  private async get_all(): Promise<void> {
    const login = AppState.data_login;
    if (!login?.account) return this.navigation.root('SignInScreen');
    const isRefresh = this.is_refresh() === 1 && AppState.dataInfo !== undefined;
    const set: StoredDataSet = isRefresh ? AppState.dataInfo! : {};
    const problem = await this.download.fill(
      set,
      login,
      (part) => this.progress.set(part),
      () => !this.isLeft,
    );
    if (this.isLeft) return;
    if (problem) {
      const read = this.dialogs.alert(problem.text);
      if (!problem.leavesAtOnce) await read;
      return isRefresh ? this.navigation.goHome() : this.navigation.root('SignInScreen');
    }
    AppState.dataInfo = set;
    this.store.save('dataInfo');
    // Work that waits in the store from before must be in the state when the next record is saved.
    if (!isRefresh) await this.readAgain.until(() => restoreState(this.store));
    await this.download_image_merchant();
    if (!this.isLeft) await this.unfinished.openOver(homeOf(set));
  }

  private async download_image_merchant(): Promise<void> {
    const { merchant_info = {} } = AppState.dataInfo ?? {};
    const { logo } = merchant_info;
    if (!logo || this.device.platform === null) return;
    try {
      const name = logoName(merchant_info);
      await this.transfer.download(logo, { folder: this.files.dataFolder, name });
    } catch (error) {
      const { message, name } = failureOf(error);
      void this.toast.show(`Unable to download LOGO (${message || name})`, 1000, 'bottom');
    }
  }
}
