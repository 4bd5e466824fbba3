import type { Type } from '@angular/core';

import type { LabelKey } from '../core/labels/label-table';
import type { SideMenuId } from '../core/navigation/side-menus';
import type { PictureName } from '../core/ui/pictures';

/** One row of a side menu. Tapping it closes the menu and runs the action. */
export interface SideMenuEntry {
  label: LabelKey;
  /** At the row's end. */
  icon: PictureName;
  /** Asked each time the menu opens. */
  isShown?: () => boolean;
  action: () => unknown;
}

/** A menu that slides in from the right over the screen that has switched it on. */
export interface SideMenu {
  id: SideMenuId;
  /** What a swipe does: open the menu from the screen's edge and close it, only close it, or nothing. */
  swipe?: 'opens' | 'closes';
  /** Is shown in the title bar. */
  titleEntry?: SideMenuEntry;
  entries?: readonly SideMenuEntry[];
  /** Is shown in place of entries. It is made anew each time the menu opens, and closes it itself. */
  form?: Type<unknown>;
}
