import { AppState } from '../core/state/app-state';
import type { SchemeData } from './engine/scheme-records';

/** The merchant's data set as pricing reads it. */
export function schemeData(): SchemeData {
  return (AppState.dataInfo ?? {}) as SchemeData;
}
