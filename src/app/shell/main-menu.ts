import { inject, Injectable } from '@angular/core';

import { ChangeLanguage } from '../core/navigation/change-language';
import { Navigation } from '../core/navigation/navigation';
import { AppState } from '../core/state/app-state';
import { login } from '../core/state/login';
import type { SideMenu } from './side-menu';

/** The general menu of a signed-in user, offered over the home screens. */
@Injectable({ providedIn: 'root' })
export class MainMenu implements SideMenu {
  private readonly navigation = inject(Navigation);
  private readonly language = inject(ChangeLanguage);

  readonly id = 'menu';
  readonly swipeGesture = true;
  readonly entries = [
    {
      label: 'account',
      icon: 'icons8-client-management-96.png',
      isShown: () => login()?.type_id !== '5',
      action: () => this.navigation.root('UserAccountScreen'),
    },
    {
      label: 'refresh_data',
      icon: 'icons8-refresh-barcode-96.png',
      action: () => this.refresh_data(),
    },
    {
      label: 're_login',
      icon: 'icons8-key-96.png',
      action: () => this.navigation.root('ReSignInScreen'),
    },
    {
      label: 'change_language',
      icon: 'icons8-language-96.png',
      action: () => this.language.choose(),
    },
  ] as const;

  /** Downloads the master data again into the data set that is there. */
  refresh_data(): Promise<void> {
    AppState.is_show_menu_report_pos = 0;
    AppState.is_show_menu_upload_pos = 0;
    AppState.is_showing_option_delivery = 0;
    AppState.data_login = login();
    return this.navigation.root('MasterDataDownloadScreen', { is_refresh: 1 });
  }
}
