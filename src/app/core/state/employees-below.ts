import { entries } from '../../records/keyed';
import type { DownlineEmployee } from '../../records/login-record';
import { AppState } from './app-state';
import { login } from './login';

/** Directors, regional managers and supervisors have employees below them; a missing level has none. */
export function hasEmployeesBelow(): boolean {
  return parseInt(AppState.your_group_id, 10) < 4;
}

export function employeesBelow(): DownlineEmployee[] {
  return hasEmployeesBelow() ? entries(login()?.User_emp).map(([, employee]) => employee) : [];
}
