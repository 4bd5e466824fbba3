import { TestBed } from '@angular/core/testing';
import { expect, it } from 'vitest';

import { SideMenus } from './side-menus';

it('a menu that still slides in when the next screen comes closes as soon as it can', async () => {
  const calls: string[] = [];
  let hasOpened!: (isOpen: boolean) => void;
  const menus = TestBed.inject(SideMenus);
  const settled = () => new Promise((resolve) => setTimeout(resolve));
  menus.switchTo('menu');
  await settled();
  menus.use({
    open: () => {
      calls.push('open');
      return new Promise((resolve) => (hasOpened = resolve));
    },
    close: () => Promise.resolve(calls.push('close') > 0),
  });
  void menus.open();
  void menus.open();
  await settled();
  menus.switchTo('menuOutletList');
  await settled();
  expect(calls).toEqual(['open']);
  hasOpened(true);
  await settled();
  expect(calls).toEqual(['open', 'close']);
});
