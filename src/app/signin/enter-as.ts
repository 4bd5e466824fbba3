import { AppState } from '../core/state/app-state';
import type { LoginRecord } from '../records/login-record';

/** Makes an accepted user the one that works; the master-data download is to follow. */
export function enterAs(record: LoginRecord): void {
  AppState.data_login = record;
  AppState.your_group_id = record.group_id;
  AppState.optionworkreview = '';
}
