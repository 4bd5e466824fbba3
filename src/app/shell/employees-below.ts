import { AppState } from '../core/state/app-state';
import { login } from '../core/state/login';
import type { DownlineEmployee } from '../core/state/login-record';
import { entries } from '../core/state/records';

/** Directors, regional managers and supervisors have employees below them; a missing level has none. */
export function hasEmployeesBelow(): boolean {
  return parseInt(AppState.your_group_id, 10) < 4;
}

export function employeesBelow(): DownlineEmployee[] {
  return hasEmployeesBelow() ? entries(login()?.User_emp).map(([, employee]) => employee) : [];
}
