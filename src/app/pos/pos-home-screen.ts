import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';

import { Navigation } from '../core/navigation/navigation';
import { Dialogs } from '../core/overlays/dialogs';
import { viewOf } from '../core/screen/view-of';
import { AppState } from '../core/state/app-state';
import { WholeState } from '../core/store/whole-state';
import { ScreenFrame } from '../core/ui/screen-frame';
import { SuccessPanel, type SuccessMessage } from '../core/ui/success-panel';
import { Tile } from '../core/ui/tile';
import { PendingWorkBadgePoll } from '../home/pending-work-badge-poll';
import { RetentionPanel } from '../home/retention-panel';
import type { MenuSection } from '../home/section-tiles';
import { sectionMenuPermissions, vanSellerPermissions } from '../records/employee-permissions';
import type { ReceivedPayment } from '../records/received-payment';
import { ExpensePanel } from './expenses/expense-panel';
import { QuickPaymentPanel } from './quick-payment-panel';

/** The home of van sellers. */
@Component({
  selector: 'page-welcome-pos',
  imports: [ExpensePanel, QuickPaymentPanel, RetentionPanel, ScreenFrame, SuccessPanel, Tile],
  templateUrl: './pos-home-screen.html',
  styleUrl: '../home/home-tiles.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PosHomeScreen {
  private readonly navigation = inject(Navigation);
  private readonly dialogs = inject(Dialogs);
  private readonly poll = inject(PendingWorkBadgePoll);
  private readonly state = inject(WholeState);

  protected readonly emp_name = viewOf(() => AppState.dataInfo?.employee_name ?? '');
  protected readonly permissions = viewOf(() => vanSellerPermissions(AppState.dataInfo ?? {}));
  protected readonly panel = signal<'payment' | 'expense' | undefined>(undefined);
  protected readonly success = signal<SuccessMessage | undefined>(undefined);
  protected readonly number_notifi_upload_pos = computed(() => {
    const counts = this.poll.counts();
    return (
      counts.number_notifi_saved_task +
      counts.number_notifi_received_payment +
      counts.number_notifi_expenses
    );
  });

  ionViewWillEnter(): void {
    AppState.emp_permission = vanSellerPermissions(AppState.dataInfo ?? {});
  }

  ionViewDidEnter(): void {
    this.load_check_notification();
  }

  /** Counts what waits to be sent, at once and from now on. */
  private load_check_notification(): void {
    this.poll.start(
      (counts) => counts.number_notifi_saved_task + counts.number_notifi_received_payment,
    );
  }

  protected open_pos(): Promise<void> {
    if (AppState.emp_permission.sale === 1) return this.navigation.root('PosTerminalScreen');
    return this.dialogs.alert('Your permission not allow to do POS.');
  }

  protected openGratis(): Promise<void> {
    return this.navigation.push('TradePromotionCatalogScreen');
  }

  protected openReceivePayment(): Promise<void> {
    return this.open('payment');
  }

  protected open_expenses(): Promise<void> {
    return this.open('expense');
  }

  protected async showReceipt(data: ReceivedPayment): Promise<void> {
    this.panel.set(undefined);
    this.load_check_notification();
    await this.navigation.modal('PaymentReceiptDialog', { data });
  }

  protected show_modal_mc(): void {
    this.panel.set(undefined);
    this.load_check_notification();
    this.success.set({ title: 'Save Expenses', message: 'Successfully', button: 'OK' });
  }

  /** The panels choose from lists that may still be read after a start. */
  private async open(panel: 'payment' | 'expense'): Promise<void> {
    await this.state.ready();
    this.panel.set(panel);
  }

  protected openSection(is_show: MenuSection): Promise<void> {
    const set = AppState.dataInfo ?? {};
    const dataPermission = sectionMenuPermissions(set, AppState.emp_permission);
    return this.navigation.push('SectionMenuScreen', { is_show, dataPermission });
  }
}
