import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { SideMenus } from '../core/navigation/side-menus';
import { viewOf } from '../core/screen/view-of';
import { AppState } from '../core/state/app-state';
import { ReturnButton } from '../core/ui/return-button';
import { ScreenFrame } from '../core/ui/screen-frame';
import { Tile } from '../core/ui/tile';
import type { SectionMenuPermissions } from '../records/employee-permissions';
import { badgeCounts } from './badge-counts';
import { SectionActions } from './section-actions';
import { sectionTiles, sectionTitle, type MenuSection } from './section-tiles';

/** The menu of one part of the user's work: uploads, reports, deliveries or payments. */
@Component({
  selector: 'page-welcome_sub_menu',
  imports: [ReturnButton, ScreenFrame, Tile],
  templateUrl: './section-menu-screen.html',
  styleUrls: ['./home-tiles.css', './section-menu-screen.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SectionMenuScreen {
  readonly is_show = input.required<MenuSection>();
  readonly dataPermission = input.required<SectionMenuPermissions>();

  protected readonly actions = inject(SectionActions);
  private readonly menus = inject(SideMenus);
  protected readonly value_label = inject(LanguageService).current();

  protected readonly title = viewOf(() => sectionTitle(this.is_show(), this.value_label));
  protected readonly emp_name = viewOf(() =>
    this.is_show() === 'delivery' ? AppState.dataInfo?.employee_name : '',
  );
  protected readonly tiles = viewOf(() =>
    sectionTiles(this.is_show(), {
      permissions: this.dataPermission(),
      counts: badgeCounts(AppState),
      value_label: this.value_label,
    }),
  );

  /** The main menu has no button here, but a swipe opens it as on the home below. */
  ionViewDidEnter(): void {
    this.menus.switchTo('menu');
  }
}
