import type { LoginRecord } from '../../records/login-record';
import { AppState } from './app-state';

/** The one way to the credentials: the signed-in user's record in the data set. */
export function login(): LoginRecord | undefined {
  return AppState.dataInfo?.data_login;
}

/** Account and password are what no request can do without. */
export function hasCredentials(): boolean {
  const record = login();
  return Boolean(record?.account && record.password);
}
