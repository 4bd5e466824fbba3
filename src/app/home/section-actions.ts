import { inject, Injectable } from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { Navigation } from '../core/navigation/navigation';
import { Dialogs } from '../core/overlays/dialogs';
import { AppState } from '../core/state/app-state';
import { login } from '../core/state/login';
import { recordCount } from '../records/pending-work';

/** What the tiles of the section menu open. */
@Injectable({ providedIn: 'root' })
export class SectionActions {
  private readonly navigation = inject(Navigation);
  private readonly dialogs = inject(Dialogs);
  private readonly language = inject(LanguageService);

  receivePaymentByOutlet = () =>
    this.navigation.push('CollectPaymentScreen', { receive_payment_by: 'received_payment' });
  routePlanReceivePaymentDepo = () => this.navigation.push('DepotCollectionRouteScreen');

  openOutletDelivery = () => this.navigation.push('OutletDeliveryListScreen');
  openDepoDelivery = () => this.navigation.push('DepotDeliveryListScreen');
  openSavedTaskDelivery = () => this.navigation.push('SavedDeliveriesScreen');

  openUploadTask = () => this.navigation.push('SavedVisitsScreen');
  open_upload_received_payment = () => this.navigation.push('PendingPaymentsUploadScreen');
  openUploadUpdateOutlet = () => this.navigation.push('UpdatedOutletsUploadScreen');

  /** For ordinary field users; but whoever has outlets waiting can send them. */
  openUploadNewOutlet = () => {
    if (login()?.type_id === '' || recordCount(AppState.savedOutlet) > 0) {
      return this.navigation.push('SavedNewOutletsScreen');
    }
    const { msg_52, close } = this.language.current();
    return this.dialogs.alert(msg_52, { button: close });
  };

  open_sale_revenue = () => {
    AppState.filterSearchAnalyticSaleRevenue = {};
    return this.navigation.push('SaleRevenueReportScreen');
  };

  open_report_task_summary = () => {
    AppState.filterSearchReportPerformTaskSummary = {};
    return this.navigation.push('TaskSummaryReportScreen');
  };

  open_summary = () => this.navigation.push('SalesSummaryScreen', { is_pos: 0 });

  open_report_sale_list = () => this.navigation.push('PosSalesReportScreen');
  open_report_payment_list = () => this.navigation.push('ReceivedPaymentsReportScreen');
  open_report_expenses_list = () => this.navigation.push('ExpensesReportScreen');
  open_summary_pos = () => this.navigation.push('SalesSummaryScreen', { is_pos: 1 });

  open_upload_pos = () => this.navigation.push('SavedPosSalesScreen');
  open_upload_received_payment_pos = () => this.navigation.push('PendingPaymentsUploadScreen');
  open_upload_expenses = () => this.navigation.push('PendingExpensesUploadScreen');
}
