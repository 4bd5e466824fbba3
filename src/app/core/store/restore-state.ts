import { AppState } from '../state/app-state';
import type { StoredDataSet } from '../state/stored-data-set';
import type { Store } from './store';
import { keyOfField, type StoreKey, type StoredField } from './store-keys';

/** The fields that a signed-in start takes from their keys. */
const restoredFields = (Object.keys(keyOfField) as StoredField[]).filter(
  (field) => field !== 'dataInfo' && field !== 'dataLanguage',
);

/**
 * Puts the stored queues, lists and counters back into the state. A key that holds nothing leaves its
 * field as it is. A home screen waits for it: the homes write some of these keys when they open.
 */
export async function restoreState(store: Store, { printer = true } = {}): Promise<void> {
  const keys = restoredFields.map((field) => keyOfField[field]);
  const stored = await store.readAll(['data_config_printer', ...keys]);
  if (printer && stored.data_config_printer && AppState.dataInfo) {
    AppState.dataInfo['config_printer'] = stored.data_config_printer;
  }
  for (const field of restoredFields) {
    const value = stored[keyOfField[field]];
    if (value) Object.assign(AppState, { [field]: value });
  }
  const counts = stored[keyOfField.summary_perform_work] as Record<string, number> | undefined;
  if (!counts) return;
  AppState.total_saved_tasks = counts['total_saved_tasks'];
  AppState.total_new_outlets = counts['total_new_outlets'];
  AppState.total_updated_outlets = counts['total_updated_outlets'];
}

/** The stored data set, when a whole download once completed. */
export async function readDataSet(store: Store): Promise<StoredDataSet | undefined> {
  const key: StoreKey = keyOfField.dataInfo;
  const set = (await store.read(key)) as StoredDataSet | null | undefined;
  return set?.success ? set : undefined;
}
