import { TestBed } from '@angular/core/testing';
import { afterEach, beforeEach, expect, it } from 'vitest';

import { ChangeLanguage } from '../core/navigation/change-language';
import { Navigation } from '../core/navigation/navigation';
import type { SideMenuId } from '../core/navigation/side-menus';
import { AppState, resetAppState } from '../core/state/app-state';
import type { LoginRecord } from '../records/login-record';
import { ClearRecords } from './clear-records';
import { CodeScan } from './code-scan';
import { LogOut } from './log-out';
import { MenuDownloads } from './menu-downloads';
import { SideMenuTable } from './side-menu-table';

interface User {
  /** The kind of user: "" for an ordinary one, "5" for a van seller. */
  type_id?: string;
  /** The group level: below 4 the user has employees. */
  level?: string;
  mayCreate?: string;
}

function entriesOf(id: SideMenuId, { type_id = '', level = '4', mayCreate }: User): string[] {
  AppState.your_group_id = level;
  AppState.dataInfo = {
    data_login: { account: '10001', username: 'rep', password: '1234', type_id } as LoginRecord,
    merchant_info: { allow_sale_rep_create_outlet: mayCreate },
  };
  const { entries = [] } = TestBed.inject(SideMenuTable).menus.find((menu) => menu.id === id)!;
  return entries.filter(({ isShown }) => isShown?.() ?? true).map(({ label }) => label);
}

beforeEach(() => {
  TestBed.configureTestingModule({
    providers: [ChangeLanguage, ClearRecords, CodeScan, LogOut, MenuDownloads, Navigation].map(
      (provide) => ({ provide, useValue: {} }),
    ),
  });
});
afterEach(() => resetAppState());

it('a van seller has neither videos nor an account in the main menu', () => {
  const all = entriesOf('menu', {});
  expect(all.slice(0, 4)).toEqual(['scan_code', 'videos', 'account', 'clear_data']);
  const ofVanSeller = all.filter((label) => label !== 'videos' && label !== 'account');
  expect(entriesOf('menu', { type_id: '5' })).toEqual(ofVanSeller);
});

it.each<[string, SideMenuId, User, string[]]>([
  ['with the right', 'menuOutletList', { mayCreate: '1' }, ['new_outlet', 'download']],
  ['without it', 'menuOutletList', { mayCreate: '0' }, ['download']],
  ['of another kind', 'menuOutletList', { mayCreate: '1', type_id: '5' }, ['download']],
  [
    'with employees',
    'menuTaskList',
    { level: '3' },
    ['download_my_route_plan', 'download_downline_route_plan'],
  ],
  ['without employees', 'menuTaskList', { level: '4' }, ['download']],
  ['without a level', 'menuTaskList', { level: '' }, ['download']],
])('a user %s finds in %s what is allowed', (_, menu, user, labels) => {
  expect(entriesOf(menu, user)).toEqual(labels);
});
