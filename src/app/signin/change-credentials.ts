import { AppState } from '../core/state/app-state';
import type { Store } from '../core/store/store';
import type { LoginRecord } from '../records/login-record';

/** Gives the signed-in user's record what the server has just accepted, so that all later requests carry it. */
export function changeCredentials(
  store: Store,
  accepted: Partial<Pick<LoginRecord, 'username' | 'password'>>,
): void {
  const record = AppState.dataInfo?.data_login;
  if (!record) return;
  Object.assign(record, accepted);
  store.save('dataInfo', 'data_login');
}
