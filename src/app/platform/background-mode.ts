import { Injectable } from '@angular/core';
import { type PluginListenerHandle, registerPlugin } from '@capacitor/core';
import type { Failure } from '../core/failure';
import { onPhone } from './on-phone';
import { plainFailure, reporting } from './plain-failure';

/** The notification that Android demands of an app that works on in the background. */
export interface BackgroundNotification {
  title: string;
  text: string;
  /** The name of a drawable of the Android project. */
  icon: string;
  /** A tap on the notification brings the app back. */
  resume: boolean;
  /** Nothing of it shows on the lock screen. */
  hidden: boolean;
  bigText: boolean;
}

/** Keeps timers and positions going while another app is in front. */
@Injectable({
  providedIn: 'root',
  useFactory: () => (onPhone ? new PhoneBackgroundMode() : new BrowserBackgroundMode()),
})
export abstract class BackgroundMode {
  /** To be called while the app is in front: the phone refuses it in the background. */
  abstract enable(notification: BackgroundNotification): Promise<void>;
  /** Keeps the processor awake for three minutes more; the battery pays for it. */
  abstract stayAwake(): Promise<void>;
  /** Called each time the app moves into the background, with a failure when it cannot work on. */
  abstract onActivate(listener: (failure?: Failure) => void): void;
}

interface BackgroundPlugin {
  enable(notification: BackgroundNotification): Promise<void>;
  stayAwake(): Promise<void>;
  addListener(event: 'activate', listener: () => void): Promise<PluginListenerHandle>;
  addListener(event: 'failure', listener: (error: unknown) => void): Promise<PluginListenerHandle>;
}

export class PhoneBackgroundMode extends BackgroundMode {
  private readonly plugin = registerPlugin<BackgroundPlugin>('VelmoraBackground');

  enable(notification: BackgroundNotification): Promise<void> {
    return reporting(() => this.plugin.enable(notification));
  }

  stayAwake(): Promise<void> {
    return reporting(() => this.plugin.stayAwake());
  }

  onActivate(listener: (failure?: Failure) => void): void {
    void this.plugin.addListener('activate', () => listener());
    void this.plugin.addListener('failure', (error) => listener(plainFailure(error)));
  }
}

/** A browser decides by itself how long a hidden page may go on. */
export class BrowserBackgroundMode extends BackgroundMode {
  private enabled = false;

  async enable(): Promise<void> {
    this.enabled = true;
  }

  async stayAwake(): Promise<void> {}

  onActivate(listener: (failure?: Failure) => void): void {
    document.addEventListener('visibilitychange', () => {
      if (this.enabled && document.hidden) listener();
    });
  }
}
