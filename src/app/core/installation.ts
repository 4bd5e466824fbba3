import { startOnce } from './start-once';
import { AppState } from './state/app-state';

/** The settings that differ between installations, in the file settings.json beside the app. */
type Installation = Pick<typeof AppState, 'domain' | 's_token' | 'urlTileLayerMap' | 'copy_right'>;

let isRead = false;

export const isInstallationRead = () => isRead;

/** Reads the settings once. */
export const readInstallation = startOnce(async () => {
  const response = await fetch('settings.json');
  const settings = (await response.json()) as Installation;
  AppState.domain = new URL(settings.domain, document.baseURI).href;
  AppState.s_token = settings.s_token;
  AppState.urlTileLayerMap = settings.urlTileLayerMap;
  AppState.copy_right = settings.copy_right.replace('{year}', String(new Date().getFullYear()));
  isRead = true;
});
