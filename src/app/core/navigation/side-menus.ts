import { inject, Injectable, signal } from '@angular/core';
import { MenuController } from '@ionic/angular';

export type SideMenuId =
  | 'menu'
  | 'menuDepoDelivery'
  | 'menuDownlineTaskList'
  | 'menuGratis'
  | 'menuOutletDelivery'
  | 'menuOutletList'
  | 'menuOutletWorkReview'
  | 'menuPlayVideos'
  | 'menuReportAnalyticSaleRevenue'
  | 'menuReportPerformedTaskSummary'
  | 'menuRoutePlanReceivePaymentDepoList'
  | 'menuSummaryList'
  | 'menuTaskList'
  | 'menuTormixCreditNoteList';

/** Which side menu the screen in front offers; the root component shows its entries. */
@Injectable({ providedIn: 'root' })
export class SideMenus {
  private readonly controller = inject(MenuController);
  private readonly current = signal<SideMenuId | undefined>(undefined);
  readonly enabled = this.current.asReadonly();
  private opening?: Promise<boolean>;

  /** Switches all side menus off, then the one on that the screen has, if any. */
  switchTo(id?: SideMenuId): void {
    this.current.set(id);
    if (!id) void this.close();
  }

  async open(): Promise<void> {
    this.opening = this.controller.open();
    await this.opening;
  }

  async close(): Promise<void> {
    // A menu that still slides in would not close.
    await this.opening;
    await this.controller.close();
  }
}
