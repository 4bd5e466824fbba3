import type { ScreenName } from '../navigation/screens';

/** Work that was stored before its user has saved it: see `UnfinishedWork`. */
export interface StoredWork {
  /** The user's. */
  emp_id: string;
  screen: ScreenName;
  /** With what the screen is opened again. */
  params: object;
}
