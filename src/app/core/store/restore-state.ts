import type { PrinterConfig } from '../../records/printer-config';
import type { StoredDataSet } from '../../records/stored-data-set';
import { AppState, type PendingWorkCounts } from '../state/app-state';
import { isLongCollection, leaveUnread, unreadMembers } from './pieces';
import type { Store, StoredValues } from './store';
import { dataSetKey, keyOfField, type StoredField, type StoreKey } from './store-keys';

/** The fields that a signed-in start takes from their keys. */
const restoredFields = (Object.keys(keyOfField) as StoredField[]).filter(
  (field) => field !== 'dataInfo' && field !== 'dataLanguage',
);
const queues = restoredFields.filter((field) => isLongCollection(keyOfField[field]));
const others = restoredFields.filter((field) => !queues.includes(field));

/**
 * Puts what `Store.readFirst` has read into the state. False: no whole download has ever been completed, and the
 * state stays as it is. `readRest` has to follow: until then asking for a queue or a long member of the data
 * set is an error.
 */
export function restoreStart(stored: StoredValues): boolean {
  const set = stored[dataSetKey] as StoredDataSet | null | undefined;
  // Only changed parts are there when the phone has emptied the database under the running app.
  if (!set || unreadMembers(set).includes('success') || !set.success) return false;
  // The phone has lost it: without a login no request and no log-out would do anything.
  if (!set.data_login) return false;
  AppState.dataInfo = set;
  // Screens that changed the login record in use must go on changing the one that is stored.
  if (AppState.data_login) AppState.data_login = set.data_login;
  AppState.your_group_id = String(set.data_login?.group_id ?? '');
  if (stored.data_config_printer) {
    set.config_printer = stored.data_config_printer as PrinterConfig;
  }
  putBack(others, stored);
  for (const field of queues) leaveUnread(AppState, field);
  return true;
}

export function isWhole(): boolean {
  const { dataInfo = {} } = AppState;
  return [AppState, dataInfo, dataInfo.data_login ?? {}].every(
    (part) => !unreadMembers(part).length,
  );
}

/** Reads the queues of saved work, then the password and the long members of the data set. */
export async function readRest(store: Store): Promise<void> {
  const members = unreadMembers(AppState);
  const unread = queues.filter((field) => members.includes(field));
  if (unread.length) {
    const stored = await store.readQueues(keysOf(unread));
    // A log-out may have replaced them meanwhile.
    const still = unreadMembers(AppState);
    for (const field of unread.filter((field) => still.includes(field))) {
      Object.assign(AppState, { [field]: stored[keyOfField[field]] ?? {} });
    }
  }
  if (AppState.dataInfo) await store.readRest(AppState.dataInfo);
}

/** Puts the stored queues, lists and counters back into the state. */
export async function restoreState(store: Store): Promise<void> {
  putBack(restoredFields, await store.readAll(keysOf(restoredFields)));
}

function keysOf(fields: readonly StoredField[]): StoreKey[] {
  return fields.map((field) => keyOfField[field]);
}

/** A key that holds nothing leaves its field as it is. */
function putBack(fields: readonly StoredField[], stored: StoredValues): void {
  for (const field of fields) {
    const value = stored[keyOfField[field]];
    if (value) Object.assign(AppState, { [field]: value });
  }
  const counts = stored[keyOfField.summary_perform_work] as Partial<PendingWorkCounts> | undefined;
  if (!counts) return;
  AppState.total_saved_tasks = counts.total_saved_tasks ?? 0;
  AppState.total_new_outlets = counts.total_new_outlets ?? 0;
  AppState.total_updated_outlets = counts.total_updated_outlets ?? 0;
}
