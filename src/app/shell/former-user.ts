import { AppState, resetAppState, type AppStateFields } from '../core/state/app-state';

/** What belongs to the phone and the installation. Everything else is the user's who works with the app. */
const fieldsOfPhone: readonly (keyof AppStateFields)[] = [
  'domain',
  's_token',
  'urlTileLayerMap',
  'copy_right',
  'dataLanguage',
  'device',
  'device_id',
  'statusLocationService',
];

/** Leaves nothing of a user who has signed out to the next one. Timers then find no login and do nothing. */
export function forgetUser(): void {
  const fields = Object.keys(AppState) as (keyof AppStateFields)[];
  resetAppState(...fields.filter((field) => !fieldsOfPhone.includes(field)));
  AppState.optionworkreview = '';
  AppState.dataInfo = {};
}
