import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';

import { Navigation } from '../core/navigation/navigation';
import { Dialogs } from '../core/overlays/dialogs';
import { viewOf } from '../core/screen/view-of';
import { AppState } from '../core/state/app-state';
import { ScreenFrame } from '../core/ui/screen-frame';
import { Tile } from '../core/ui/tile';
import { PendingWorkBadgePoll } from '../home/pending-work-badge-poll';
import type { MenuSection } from '../home/section-tiles';
import { sectionMenuPermissions, vanSellerPermissions } from '../records/employee-permissions';

/** The home of van sellers. */
@Component({
  selector: 'page-welcome-pos',
  imports: [ScreenFrame, Tile],
  templateUrl: './pos-home-screen.html',
  styleUrl: '../home/home-tiles.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PosHomeScreen {
  private readonly navigation = inject(Navigation);
  private readonly dialogs = inject(Dialogs);
  private readonly poll = inject(PendingWorkBadgePoll);

  protected readonly emp_name = viewOf(() => AppState.dataInfo?.employee_name ?? '');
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

  protected openSection(is_show: MenuSection): Promise<void> {
    const set = AppState.dataInfo ?? {};
    const dataPermission = sectionMenuPermissions(set, AppState.emp_permission);
    return this.navigation.push('SectionMenuScreen', { is_show, dataPermission });
  }
}
