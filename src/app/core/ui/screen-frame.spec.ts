/*
 * Puts a frame into a small screen and sends that screen the events of entering and leaving, then
 * reads which menu is enabled. The menu has to follow the state at each entry, and a later switch
 * from elsewhere has to hold.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { expect, it } from 'vitest';

import { SideMenus } from '../navigation/side-menus';
import { viewOf } from '../screen/view-of';
import { AppState, resetAppState } from '../state/app-state';
import { ScreenFrame } from './screen-frame';

@Component({
  imports: [ScreenFrame],
  template: `<app-screen-frame heading="Outlets" [menu]="menu()" />`,
  host: { class: 'ion-page' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class Screen {
  readonly menu = viewOf(() => (AppState.optionworkreview ? 'menuOutletWorkReview' : 'menu'));
}

it('offers the menu that fits the state each time the screen comes to the front', async () => {
  AppState.optionworkreview = '1';
  const fixture = TestBed.createComponent(Screen);
  const menus = TestBed.inject(SideMenus);
  // The first wait lets the frame attach its listeners to the `.ion-page` host, or the event would
  // be lost; the second lets its effect switch the menu.
  const tell = async (event: string) => {
    await fixture.whenStable();
    fixture.nativeElement.dispatchEvent(new Event(event));
    await fixture.whenStable();
  };
  await tell('ionViewWillEnter');
  expect(menus.enabled()).toBe('menuOutletWorkReview');
  await tell('ionViewWillLeave');
  AppState.optionworkreview = '';
  await tell('ionViewWillEnter');
  expect(menus.enabled()).toBe('menu');
  // A screen without a frame comes, and this one is still in sight.
  menus.switchTo();
  // The frame still counts as in front, so this wait would show it if its effect ran again and
  // brought `menu` back.
  await fixture.whenStable();
  expect(menus.enabled()).toBeUndefined();
  resetAppState('optionworkreview');
});
