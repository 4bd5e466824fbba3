import { AppState } from '../core/state/app-state';
import type { SchemeData } from '../records/schemes';

/** The merchant's data set as pricing reads it. */
export function schemeData(): SchemeData {
  return (AppState.dataInfo ?? {}) as SchemeData;
}
