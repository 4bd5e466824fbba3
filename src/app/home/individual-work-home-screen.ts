import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { Navigation } from '../core/navigation/navigation';
import { afterPaint } from '../core/screen/after-paint';
import { viewOf } from '../core/screen/view-of';
import { AppState } from '../core/state/app-state';
import { Store } from '../core/store/store';
import { ScreenFrame } from '../core/ui/screen-frame';
import { Tile } from '../core/ui/tile';
import { Device } from '../platform/device';
import { StatusBar } from '../platform/status-bar';
import { employeePermissions, sectionMenuPermissions } from '../records/employee-permissions';
import { hasVanSellerProfile } from '../records/employee-profile';
import { savedTasks } from './badge-counts';
import { individualWorkHomeView } from './individual-work-home-view';
import { PendingWorkBadgePoll } from './pending-work-badge-poll';
import type { MenuSection } from './section-tiles';
import { ServerBadges } from './server-badges';

/**
 * The home of representatives and their superiors. Any screen may lead home by opening it: van sellers and
 * superiors in review mode are handed on to their own homes.
 */
@Component({
  selector: 'page-welcome',
  imports: [ScreenFrame, Tile],
  templateUrl: './individual-work-home-screen.html',
  styleUrl: './home-tiles.css',
  providers: [ServerBadges],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IndividualWorkHomeScreen {
  private readonly navigation = inject(Navigation);
  private readonly store = inject(Store);
  private readonly device = inject(Device);
  private readonly statusBar = inject(StatusBar);
  private readonly poll = inject(PendingWorkBadgePoll);

  protected readonly value_label = inject(LanguageService).current();
  protected readonly view = viewOf(() => individualWorkHomeView(AppState, this.value_label));
  protected readonly waiting = inject(ServerBadges);
  protected readonly counts = this.poll.counts;
  protected readonly number_notifi_upload = computed(() => savedTasks(this.counts()));

  ionViewWillEnter(): void {
    this.statusBar.overlay(this.device.platform === 'Android');
    this.statusBar.color('#33000000');
    this.device.info().then(
      (info) => (AppState.device = info),
      () => undefined,
    );
    AppState.emp_permission = employeePermissions(AppState.dataInfo ?? {});
    this.handOn();
  }

  /** What nobody sees at once runs after the home is shown. */
  async ionViewDidEnter(): Promise<void> {
    this.poll.start(savedTasks);
    await afterPaint();
    this.store.save('total_new_and_updated_outlet');
    this.waiting.load_check_credit_note_pending();
    void this.waiting.load_check_approve_po();
  }

  protected openOutletList(): Promise<void> {
    return this.navigation.root('OutletListScreen');
  }

  protected openTaskList(): Promise<void> {
    return this.navigation.root('RoutePlanScreen');
  }

  protected openGratis(): Promise<void> {
    return this.navigation.push('TradePromotionCatalogScreen');
  }

  protected openUpload(): Promise<void> {
    return this.openSection('upload');
  }

  protected openReceivePayment(): Promise<void> {
    return this.openSection('receive_payment');
  }

  protected show_delivery(): Promise<void> {
    return this.openSection('delivery');
  }

  protected open_report(): Promise<void> {
    return this.openSection('report');
  }

  protected open_approve_po(): Promise<void> {
    return this.navigation.push('PurchaseOrderApprovalScreen');
  }

  protected open_inventory(): Promise<void> {
    return this.navigation.push('VanStockScreen');
  }

  protected openWorkWith(): Promise<void> {
    AppState.optionworkreview = '';
    return this.navigation.root('WorkWithHomeScreen');
  }

  protected openWorkReview(): Promise<void> {
    return this.navigation.withLogin(() => {
      AppState.optionworkreview = '1';
      return this.navigation.root('WorkReviewHomeScreen');
    });
  }

  private openSection(is_show: MenuSection): Promise<void> {
    const set = AppState.dataInfo ?? {};
    const dataPermission = sectionMenuPermissions(set, AppState.emp_permission);
    return this.navigation.push('SectionMenuScreen', { is_show, dataPermission });
  }

  private handOn(): void {
    if (hasVanSellerProfile(AppState.dataInfo?.employee_info))
      void this.navigation.root('PosHomeScreen');
    else if (AppState.optionworkreview === '1') void this.navigation.root('WorkReviewHomeScreen');
  }
}
