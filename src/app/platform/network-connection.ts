import { Injectable } from '@angular/core';
import { debugWorld } from './debug-world';
import { onPhone } from './on-phone';
import { reporting } from './plain-failure';

export type ConnectionType =
  'wifi' | '2g' | '3g' | '4g' | '5g' | 'ethernet' | 'cellular' | 'unknown' | 'none';

@Injectable({
  providedIn: 'root',
  useFactory: () => (onPhone ? new PhoneNetworkConnection() : new BrowserNetworkConnection()),
})
export abstract class NetworkConnection {
  /** "unknown" and "none" mean that no request can be sent. */
  abstract type(): Promise<ConnectionType>;
}

export class PhoneNetworkConnection extends NetworkConnection {
  type(): Promise<ConnectionType> {
    return reporting(async () => {
      const { Network } = await import('@capacitor/network');
      const { connected, connectionType } = await Network.getStatus();
      if (!connected) return 'none';
      if (connectionType === 'cellular') return measuredGeneration();
      // A cable, a tethered phone or a private network: requests do get through.
      return connectionType === 'wifi' ? 'wifi' : 'ethernet';
    });
  }
}

/**
 * The phone names the kind of its mobile network only to apps that may read its calls. The web view
 * measures what the line delivers, in the same words, and that is what a request depends on.
 */
function measuredGeneration(): ConnectionType {
  const { connection } = navigator as { connection?: { effectiveType?: string } };
  switch (connection?.effectiveType) {
    case 'slow-2g':
    case '2g':
      return '2g';
    case '3g':
      return '3g';
    case '4g':
      return '4g';
    default:
      return 'cellular';
  }
}

export class BrowserNetworkConnection extends NetworkConnection {
  async type(): Promise<ConnectionType> {
    return debugWorld().connection ?? (navigator.onLine ? 'wifi' : 'none');
  }
}
