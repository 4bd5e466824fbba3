import { AppState } from './state/app-state';

/** The settings that differ between installations, in the file settings.json beside the app. */
type Installation = Pick<typeof AppState, 'domain' | 's_token' | 'urlTileLayerMap' | 'copy_right'>;

let reading: Promise<void> | undefined;
let isRead = false;

export const isInstallationRead = () => isRead;

/** Reads the settings once. */
export function readInstallation(): Promise<void> {
  reading ??= fetch('settings.json')
    .then((response) => response.json())
    .then((settings: Installation) => {
      AppState.domain = new URL(settings.domain, document.baseURI).href;
      AppState.s_token = settings.s_token;
      AppState.urlTileLayerMap = settings.urlTileLayerMap;
      AppState.copy_right = settings.copy_right.replace('{year}', String(new Date().getFullYear()));
      isRead = true;
    })
    .catch((error: unknown) => {
      reading = undefined;
      throw error;
    });
  return reading;
}
