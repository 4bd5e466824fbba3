import type { LabelKey } from '../core/labels/label-table';
import type { SideMenuId } from '../core/navigation/side-menus';

/** One row of a side menu. Tapping it closes the menu and runs the action. */
export interface SideMenuEntry {
  label: LabelKey;
  /** File name of the picture at the row's end. */
  icon?: string;
  isShown?: () => boolean;
  action: () => unknown;
}

/** A menu that slides in from the right over the screen that has switched it on. */
export interface SideMenu {
  id: SideMenuId;
  /** Whether a swipe at the screen's edge opens it. */
  swipeGesture?: boolean;
  /** Stands in the title bar. */
  titleEntry?: SideMenuEntry;
  entries: readonly SideMenuEntry[];
}
