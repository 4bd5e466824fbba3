import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { IonContent, IonMenu } from '@ionic/angular';

import { LanguageService } from '../core/labels/language-service';
import { SideMenus } from '../core/navigation/side-menus';
import { AppState } from '../core/state/app-state';
import { MainMenu } from './main-menu';
import type { SideMenu, SideMenuEntry } from './side-menu';

/** Shows the side menu of the screen in front. Its entries and texts are taken anew each time it opens. */
@Component({
  selector: 'app-side-menu-panel',
  imports: [IonContent, IonMenu],
  templateUrl: './side-menu-panel.html',
  styleUrl: './side-menu-panel.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SideMenuPanel {
  private readonly language = inject(LanguageService);
  private readonly all: readonly SideMenu[] = [inject(MainMenu)];

  protected readonly menus = inject(SideMenus);
  protected readonly menu = computed(() => this.all.find(({ id }) => id === this.menus.enabled()));
  protected readonly folder = AppState.basePathIconBtnEvent;
  protected readonly version_app = AppState.version_app;
  protected readonly view = signal(this.makeView());

  protected openMenu(): void {
    this.view.set(this.makeView());
  }

  protected async run(entry: SideMenuEntry): Promise<void> {
    await this.menus.close();
    await entry.action();
  }

  private makeView() {
    const entries = this.menu()?.entries ?? [];
    return {
      labels: this.language.current(),
      copy_right: AppState.copy_right,
      entries: entries.filter(({ isShown }) => isShown?.() ?? true),
    };
  }
}
