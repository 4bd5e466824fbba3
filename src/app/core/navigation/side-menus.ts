import { inject, Injectable, signal } from '@angular/core';
import { MenuController } from '@ionic/angular';

export type SideMenuId = 'menu';

/** Which side menu the screen in front offers; the root component shows its entries. */
@Injectable({ providedIn: 'root' })
export class SideMenus {
  private readonly controller = inject(MenuController);
  private readonly current = signal<SideMenuId | undefined>(undefined);
  readonly enabled = this.current.asReadonly();

  /** Switches all side menus off, then the one on that the screen has, if any. */
  switchTo(id?: SideMenuId): void {
    this.current.set(id);
    if (!id) void this.close();
  }

  async open(): Promise<void> {
    await this.controller.open();
  }

  async close(): Promise<void> {
    await this.controller.close();
  }
}
