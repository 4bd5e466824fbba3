import { Injectable, signal } from '@angular/core';

import { oneAtATime } from '../one-at-a-time';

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

/** What the root component offers of the one menu that it shows. */
interface MenuPanel {
  open(): Promise<boolean>;
  close(): Promise<boolean>;
}

/** Which side menu the screen in front offers; the root component shows its entries. */
@Injectable({ providedIn: 'root' })
export class SideMenus {
  private readonly current = signal<SideMenuId | undefined>(undefined);
  readonly enabled = this.current.asReadonly();
  private panel?: MenuPanel;
  private panelStands!: () => void;
  private readonly standing = new Promise<void>((resolve) => (this.panelStands = resolve));
  private opening?: Promise<boolean>;
  private readonly once = oneAtATime();

  /** The root component hands over its panel after the first screen; a tap before waits for it. */
  use(panel: MenuPanel): void {
    this.panel = panel;
    this.panelStands();
  }

  /**
   * Switches all side menus off, then the one on that the screen has, if any. That of the screen before may just
   * be opening.
   */
  switchTo(id?: SideMenuId): void {
    if (id !== this.current()) void this.close();
    this.current.set(id);
  }

  async open(): Promise<void> {
    await this.standing;
    // A second call while it slides in would end at once.
    this.opening ??= this.panel?.open().finally(() => (this.opening = undefined));
    await this.opening;
  }

  async close(): Promise<void> {
    // A menu that still slides in would not close.
    await this.opening;
    await this.panel?.close();
  }

  /** Closes the menu and goes on. A second tap while it still closes starts nothing. */
  async closeAnd(goOn: () => unknown): Promise<void> {
    const hasClosed = await this.once(() => this.close().then(() => true));
    if (hasClosed) await goOn();
  }
}
