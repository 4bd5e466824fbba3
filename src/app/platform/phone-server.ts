import { type PluginListenerHandle, registerPlugin } from '@capacitor/core';

interface Transfer {
  /** Is on every progress event of this transfer. */
  id: string;
  address: string;
  /** Lies under the app's own folder for files. */
  path: string;
  /** Ends the transfer when no byte has moved for so many ms. */
  silence: number;
}

interface Upload extends Transfer {
  fileKey: string;
  fileName: string;
  /** A list, since the order counts. */
  fields: [name: string, value: string][];
}

/**
 * The phone's own connections. The web view could neither send a large file in pieces nor read the
 * answer of a server that has not opened it to foreign pages.
 */
interface PhoneServerPlugin {
  send(options: { address: string; body?: string; silence: number }): Promise<{
    status: number;
    text: string;
  }>;
  upload(options: Upload): Promise<{ text: string }>;
  download(options: Transfer): Promise<void>;
  addListener(
    event: 'progress',
    listener: (moved: { id: string; moved: number; total: number }) => void,
  ): Promise<PluginListenerHandle>;
}

export const phoneServer = registerPlugin<PhoneServerPlugin>('VelmoraServer');
