import { inject, Injectable } from '@angular/core';

import { ChangeLanguage } from '../core/navigation/change-language';
import { Navigation } from '../core/navigation/navigation';
import { AppState } from '../core/state/app-state';
import { hasEmployeesBelow } from '../core/state/employees-below';
import { login } from '../core/state/login';
import { SaleRevenueFilter } from '../home/reports/sale-revenue-filter';
import { TaskSummaryFilter } from '../home/reports/task-summary-filter';
import { isWholeOne } from '../records/flags';
import { signedInAsVanSeller } from '../records/login-record';
import { ClearRecords } from './clear-records';
import { CodeScan } from './code-scan';
import { LogOut } from './log-out';
import { MenuDownloads } from './menu-downloads';
import type { SideMenu } from './side-menu';
import { TradePromotionFilter } from './trade-promotion-filter';

const downloadIcon = 'download';

/** All side menus. A screen names the one that it offers: see `SideMenus`. */
@Injectable({ providedIn: 'root' })
export class SideMenuTable {
  private readonly navigation = inject(Navigation);
  private readonly language = inject(ChangeLanguage);
  private readonly logOut = inject(LogOut);
  private readonly scan = inject(CodeScan);
  private readonly clear = inject(ClearRecords);
  private readonly downloads = inject(MenuDownloads);

  readonly menus: readonly SideMenu[] = [
    {
      id: 'menu',
      swipe: 'opens',
      titleEntry: {
        label: 'logout',
        icon: 'logOut',
        action: () => this.logOut.logOut(),
      },
      entries: [
        {
          label: 'scan_code',
          icon: 'scanCode',
          action: () => this.scan.scan_code(),
        },
        {
          label: 'videos',
          icon: 'videos',
          isShown: () => !signedInAsVanSeller(login()),
          action: () => this.navigation.root('TrainingVideoPlayerScreen'),
        },
        {
          label: 'account',
          icon: 'contact',
          isShown: () => !signedInAsVanSeller(login()),
          action: () => this.navigation.root('UserAccountScreen'),
        },
        {
          label: 'clear_data',
          icon: 'clear',
          action: () => this.logOut.clear_all_data(),
        },
        {
          label: 'refresh_data',
          icon: 'retry',
          action: () => this.downloads.refresh_data(),
        },
        {
          label: 'clear_edit_p_o',
          icon: 'clear',
          action: () => this.clear.clear_edit_p_o(),
        },
        {
          label: 're_login',
          icon: 'key',
          action: () => this.navigation.root('ReSignInScreen'),
        },
        {
          label: 'config_printer',
          icon: 'printer',
          action: () => this.navigation.root('PrinterSetupScreen'),
        },
        {
          label: 'change_language',
          icon: 'language',
          action: () => this.language.choose(),
        },
      ],
    },
    {
      id: 'menuOutletDelivery',
      swipe: 'opens',
      entries: [this.download(() => this.downloads.downloadOutletDelivery())],
    },
    {
      id: 'menuDepoDelivery',
      swipe: 'opens',
      entries: [this.download(() => this.downloads.downloadDepoDelivery())],
    },
    {
      id: 'menuOutletList',
      swipe: 'closes',
      entries: [
        {
          label: 'new_outlet',
          icon: 'outlet',
          isShown: () => isOrdinaryUser() && mayCreateOutlets(),
          action: () => this.navigation.push('OutletRegistrationScreen'),
        },
        this.download(() => this.downloads.download_outlet()),
      ],
    },
    {
      id: 'menuPlayVideos',
      entries: [this.download(() => this.downloads.download_video())],
    },
    {
      id: 'menuTaskList',
      swipe: 'closes',
      entries: [
        {
          ...this.download(() => this.downloads.download_my_task()),
          isShown: () => !hasEmployeesBelow(),
        },
        {
          label: 'download_my_route_plan',
          icon: downloadIcon,
          isShown: hasEmployeesBelow,
          action: () => this.downloads.download_my_task(),
        },
        {
          label: 'download_downline_route_plan',
          icon: downloadIcon,
          isShown: hasEmployeesBelow,
          action: () => this.downloads.download_task(),
        },
      ],
    },
    {
      id: 'menuDownlineTaskList',
      swipe: 'closes',
      entries: [this.download(() => this.downloads.download_task())],
    },
    {
      id: 'menuRoutePlanReceivePaymentDepoList',
      swipe: 'closes',
      // The screen has a download of its own.
      entries: [this.download(() => undefined)],
    },
    {
      id: 'menuSummaryList',
      swipe: 'closes',
      entries: [
        {
          label: 'clear_log',
          icon: 'clear',
          action: () => this.clear.clear_summary(),
        },
      ],
    },
    {
      id: 'menuTormixCreditNoteList',
      swipe: 'closes',
      entries: [this.download(() => this.downloads.downloadStockInventory())],
    },
    {
      id: 'menuOutletWorkReview',
      swipe: 'closes',
      entries: [
        {
          label: 're_download',
          icon: downloadIcon,
          action: () => this.downloads.funDownloadOutletWorkReview(),
        },
      ],
    },
    { id: 'menuGratis', swipe: 'closes', form: TradePromotionFilter },
    { id: 'menuReportAnalyticSaleRevenue', swipe: 'closes', form: SaleRevenueFilter },
    { id: 'menuReportPerformedTaskSummary', swipe: 'closes', form: TaskSummaryFilter },
  ];

  private download(action: () => unknown) {
    return { label: 'download', icon: downloadIcon, action } as const;
  }
}

function isOrdinaryUser(): boolean {
  return login()?.type_id === '';
}

function mayCreateOutlets(): boolean {
  return isWholeOne(AppState.dataInfo?.merchant_info?.allow_sale_rep_create_outlet);
}
