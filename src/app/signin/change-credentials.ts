import { AppState } from '../core/state/app-state';
import type { Store } from '../core/store/store';
import type { LoginRecord } from '../records/login-record';

/**
 * Gives the signed-in user's record what the server has just accepted, so that all later requests carry it, also
 * those after the next start of the app.
 */
export async function changeCredentials(
  store: Store,
  { username, password }: Partial<LoginRecord>,
): Promise<void> {
  if (!AppState.dataInfo?.data_login) return;
  await store.saveAccepted((change) => {
    if (username) change.set(['dataInfo', 'data_login', 'username'], username);
    if (password) change.set(['dataInfo', 'data_login', 'password'], password);
  });
}
