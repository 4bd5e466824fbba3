import { Injectable } from '@angular/core';
import { debugWorld } from './debug-world';
import { onPhone } from './on-phone';
import { reporting } from './plain-failure';

export interface PositionRequest {
  /** In ms. */
  timeout: number;
  enableHighAccuracy: boolean;
}

export interface Fix {
  latitude: number;
  longitude: number;
  /** In metres. */
  accuracy: number;
}

@Injectable({
  providedIn: 'root',
  useFactory: () => (onPhone ? new PhoneGeolocation() : new BrowserGeolocation()),
})
export abstract class Geolocation {
  /** One new fix; fails with the name "TimeoutError" when there is none in time. */
  abstract currentPosition(request: PositionRequest): Promise<Fix>;
}

const noFix = Object.freeze({ name: 'TimeoutError', status: 0, message: 'No position in time.' });

export class PhoneGeolocation extends Geolocation {
  currentPosition(request: PositionRequest): Promise<Fix> {
    return reporting(async () => {
      const { Geolocation: plugin } = await import('@capacitor/geolocation');
      const { coords } = await plugin.getCurrentPosition(request).catch((error: unknown) => {
        throw (error as { code?: string }).code === 'OS-PLUG-GLOC-0010' ? noFix : error;
      });
      return fixOf(coords);
    });
  }
}

export class BrowserGeolocation extends Geolocation {
  currentPosition(request: PositionRequest): Promise<Fix> {
    return reporting(async () => {
      const { position } = debugWorld();
      if (position === null) throw noFix;
      if (position) return { accuracy: 10, ...position };
      return new Promise<Fix>((resolve, reject) =>
        navigator.geolocation.getCurrentPosition(
          ({ coords }) => resolve(fixOf(coords)),
          (error) => reject(error.code === error.TIMEOUT ? noFix : error),
          request,
        ),
      );
    });
  }
}

function fixOf({ latitude, longitude, accuracy }: Fix): Fix {
  return { latitude, longitude, accuracy };
}
